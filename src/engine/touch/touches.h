#pragma once

#include "engine/maths/vectors.h"

#include <vector>

namespace engine {

enum class TouchPhase { Began, Moved, Resting, Ended, Cancelled };

struct Touch {
    int finger; // 0 to 9; the mouse takes the first free one
    TouchPhase phase;
    Vector2 position; // pixels from the lower left of the screen
};

struct WheelTurn {
    Vector2 position; // of the mouse, in pixels from the lower left of the screen
    Vector2 notches;  // positive is up or to the right
};

// Touch input. Events arrive at any time, from the window or a script, and are reported to the game once per frame. A
// finger that goes down and up between two frames is reported as down in the first and up in the second, so that no tap
// is lost.
class Touches {
public:
    static constexpr int MaxFingers = 10;

    // Returns this frame's touches, ordered by finger.
    static const std::vector<Touch>& Now();
    // Returns how far a finger moved to the right since the last frame, in pixels / 20. Uses the first finger that
    // moved, since a palm may be resting on the screen.
    static float MouseX();
    // Returns the mouse wheel's turns in this frame.
    static const std::vector<WheelTurn>& Wheel();
    // Return whether the key went down in this frame: "back", a letter 'A' to 'Z' or a digit.
    static bool BackPressed() { return KeyPressed(BackKey); }
    static bool KeyPressed(char key);

    // Input from the window and from scripts. Events that don't fit a finger's state are ignored: a move without a
    // touch, an end without a begin.
    static constexpr char BackKey = '\x1b';
    static void Down(int finger, Vector2 position);
    static void Move(int finger, Vector2 position);
    static void Up(int finger);
    static void Cancel(int finger);
    static void CancelAll();
    static void PressKey(char key);
    static void TurnWheel(WheelTurn turn);
    static bool IsDown(int finger); // right now, even if not yet reported

    // Only the frame loop calls this.
    static void TakeFrame();
    static void Clear();
};

} // namespace engine
