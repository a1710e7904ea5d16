#pragma once

#include "engine/maths/shapes.h"

#include <string>
#include <vector>

namespace engine {

// The game's window and its OpenGL ES context. When headless, the context renders off-screen, so screenshots work on
// any machine.
class Window {
public:
    struct Options {
        int width = 1280, height = 720;
        bool headless = false;
        bool fullscreen = false; // F11 toggles it
        bool handsOff = false;   // only a script controls fingers, mouse, keys and window size
        bool fitsScreen = false; // opens maximised if the screen is too small for its size
        std::string title = "Medvale";
    };
    static constexpr int MinWidth = 640, MinHeight = 360; // a script's screen may be smaller

    // Throws if there is no display (unless headless), or no OpenGL ES 3.
    static void Open(const Options& options);
    // Closes the window, and shows the message in a small one of the system's until the player closes it. Does nothing
    // without a display.
    static void ShowMessage(const std::string& text);
    // Takes rows from the top, `width` pixels each.
    static void SetIcon(const std::vector<Color32>& pixels, int width);
    static void Close();
    static bool IsOpen();
    // Returns an id that changes with each `Open`; GPU objects of an earlier id are gone. 0 while closed.
    static int Number();
    // Presents the frame. Waits for vertical sync unless headless.
    static void Show();

    // Processes pending system events: fingers and keys go to `Touches`, a new size to `Screen`.
    static void TakeEvents();
    // Sleeps until an event arrives, or for that many seconds.
    static void WaitForEvents(double seconds);

    // Returns true if a person is using it: it is open, on a screen, and no script plays.
    static bool HasPlayer();
    // Hands the address to the system unchecked; call `OpenAddress` instead. Returns false on failure.
    static bool OpenInSystem(const std::string& address);
    // Lets the screen go to sleep after the time that the system sets.
    static void AllowScreenSleep();

    // As of the last `TakeEvents`.
    static bool HasFocus();
    static bool IsHidden();  // minimised, or behind the device's lock
    static bool QuitAsked(); // by the close button or a termination signal
    // Returns true once after the system has asked for a new picture: a part was uncovered, or the size has changed.
    static bool TakeRepaint();
};

} // namespace engine
