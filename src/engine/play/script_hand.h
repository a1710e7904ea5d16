#pragma once

#include "engine/maths/vectors.h"
#include "engine/play/script.h"

#include <span>

namespace engine {

// The fingers of a script. They come in by the same door as a child's.
class ScriptHand {
public:
    // Taps that lift by themselves are all over.
    static bool AtRest();
    // Before each frame: a finger on the glass glides in a straight line to where a coming line moves it.
    static void Step(std::span<const Script::Line> coming, int frame);

    // One finger, in pixels. It lifts by itself after `liftIn` frames, unless that is 0.
    static void PutDown(int finger, Vector2 position, int liftIn = 0);
    static void Move(int finger, Vector2 position);
    static void Lift(int finger);
    static Vector2 Position(int finger);

    // The commands "down 0 Ball", "move 0 700 300", "up 0" and "tap Ball".
    static void AddCommands();
};

} // namespace engine
