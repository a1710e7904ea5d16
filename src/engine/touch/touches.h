#pragma once

#include "engine/maths/vectors.h"

#include <vector>

namespace engine {

enum class TouchPhase { Began, Moved, Resting, Ended, Cancelled };

struct Touch {
    int finger; // 0 to 9; the mouse is finger 0
    TouchPhase phase;
    Vector2 position; // pixels from the lower left of the screen
};

struct WheelTurn {
    Vector2 position; // of the mouse, in pixels from the lower left of the screen
    Vector2 notches;  // positive is up or to the right
};

// The fingers on the glass. What they do comes in at any time, from the window or from a script, and is told to the
// game frame by frame: a finger that comes down and goes up between two frames is told as down in the first and up in
// the second, so that no tap is lost.
class Touches {
public:
    static constexpr int MostFingers = 10;

    // In this frame, by finger.
    static const std::vector<Touch>& Now();
    // How far a finger moved to the right since the last frame, in pixels / 20: the first one that did, as a palm may
    // lie still beside it.
    static float MouseX();
    // Returns the mouse wheel's turns in this frame.
    static const std::vector<WheelTurn>& Wheel();
    // Whether the key went down in this frame: "back", a letter 'A' to 'Z' or a digit.
    static bool BackPressed() { return KeyPressed(BackKey); }
    static bool KeyPressed(char key);

    // For the window and for scripts. What doesn't fit a finger's state is passed over: a move without a touch, an end
    // without a beginning.
    static constexpr char BackKey = '\x1b';
    static void Down(int finger, Vector2 position);
    static void Move(int finger, Vector2 position);
    static void Up(int finger);
    static void Cancel(int finger);
    static void CancelAll();
    static void PressKey(char key);
    static void TurnWheel(WheelTurn turn);
    static bool IsDown(int finger); // as of now, told to the game or not

    // For the frame loop alone.
    static void TakeFrame();
    static void Clear();
};

} // namespace engine
