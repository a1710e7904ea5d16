#pragma once

#include <string>

namespace engine {

// The running program, as the game sees it.
class Application {
public:
    static const std::string& Version();
    // Quits after this frame, like the window's close button.
    static void Quit();
    // Returns true from then on, until the last object is destroyed.
    static bool Quitting();

    // Called at start-up.
    static void SetVersion(std::string version);
};

} // namespace engine
