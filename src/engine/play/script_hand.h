#pragma once

#include "engine/maths/vectors.h"
#include "engine/play/script.h"

#include <span>

namespace engine {

// A script's fingers. They go through `Touches`, like a player's.
class ScriptHand {
public:
    // Returns true if no tap is still waiting to lift.
    static bool AtRest();
    // Moves each finger that is down in a straight line towards its next `move` target. Call before each frame.
    static void Step(std::span<const Script::Line> coming, int frame);

    // Puts a finger down, in pixels. It lifts after `liftIn` frames, unless that is 0.
    static void PutDown(int finger, Vector2 position, int liftIn = 0);
    static void Move(int finger, Vector2 position);
    static void Lift(int finger);
    static Vector2 Position(int finger);

    // Adds the commands "down 0 Ball", "move 0 700 300", "up 0" and "tap Ball".
    static void AddCommands();
};

} // namespace engine
