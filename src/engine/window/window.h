#pragma once

#include <string>

namespace engine {

// The window on the player's screen with its OpenGL ES context. Without a screen the context draws into memory, so
// pictures of a run can be taken anywhere.
class Window {
public:
    struct Options {
        int width = 1280, height = 720;
        bool headless = false;
        std::string title = "Medvale";
    };
    // Throws when there is neither a screen nor a way to draw without one.
    static void Open(const Options& options);
    static void Close();
    static bool IsOpen();
    // Tells openings apart: what the graphics processor held for an earlier one is gone. 0 while closed.
    static int Number();
    // Shows what was drawn since the last call. Waits for the screen's next picture unless headless.
    static void Show();
};

} // namespace engine
