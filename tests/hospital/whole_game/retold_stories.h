#pragma once

#include "hospital/whole_game/careful_player.h"

#include <span>

namespace hospital {

struct RetoldStory {
    const char* name;
    void (*play)(CarefulPlayer& player); // throws at a dead end
};

// Returns the stories of tests/play/stories, retold for a world in which nothing is where it began. Each takes whoever
// fits its parts, and leaves out an illness that nobody has any more.
std::span<const RetoldStory> RetoldStories();

} // namespace hospital
