#pragma once

#include <string>

namespace engine {

// The running program, as the game sees it.
class Application {
public:
    static const std::string& Version();
    // Ends the game after this frame, as the window's button does.
    static void Quit();
    // From then on, until the last object is gone.
    static bool Quitting();

    // For the program's start.
    static void SetVersion(std::string version);
};

} // namespace engine
