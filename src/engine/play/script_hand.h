#pragma once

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

    // The commands "down 0 Ball", "move 0 700 300", "up 0" and "tap Ball".
    static void AddCommands();
};

} // namespace engine
