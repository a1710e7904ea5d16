#pragma once

#include <string>

namespace engine {

struct Image;

// The window on the player's screen with its OpenGL ES context. Without a screen the context draws into memory, so
// pictures of a run can be taken anywhere.
class Window {
public:
    struct Options {
        int width = 1280, height = 720;
        bool headless = false;
        bool fullscreen = false; // F11 switches it
        bool handsOff = false;   // fingers, mouse, keys and the window's size are left to a script
        std::string title = "Medvale";
    };
    static constexpr int MinWidth = 640, MinHeight = 360; // a script's screen may be smaller

    // Throws if there is no display (unless headless), or no OpenGL ES 3.
    static void Open(const Options& options);
    static void SetIcon(const Image& icon);
    static void Close();
    static bool IsOpen();
    // Tells openings apart: what the graphics processor held for an earlier one is gone. 0 while closed.
    static int Number();
    // Shows what was drawn since the last call. Waits for the screen's next picture unless headless.
    static void Show();

    // Takes in what player and system did since the last call: fingers and keys go to `Touches`, a new size to
    // `Screen`.
    static void TakeEvents();
    // Sleeps until there is something to take, or for so many seconds.
    static void WaitForEvents(double seconds);

    // Returns true if a person is using it: it is open, on a screen, and no script plays.
    static bool HasPlayer();
    // Hands the address to the system unchecked; call `OpenAddress` instead. Returns false on failure.
    static bool OpenInSystem(const std::string& address);

    // As of the last `TakeEvents`.
    static bool HasFocus();
    static bool IsHidden();  // minimised, or behind the device's lock
    static bool QuitAsked(); // by its button or by a signal that ends programs politely
};

} // namespace engine
