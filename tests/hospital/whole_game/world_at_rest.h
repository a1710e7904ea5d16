#pragma once

#include "hospital/random_play.h"

#include <map>
#include <set>
#include <string>
#include <vector>

namespace hospital {

struct Place {
    std::string parent; // a path
    Vector2 at;         // in the parent
};

// Returns where each movable thing is, by its id.
std::map<std::string, Place> PlacesOfThings();
// Returns what has come, gone or moved.
std::vector<std::string> Changes(const std::map<std::string, Place>& before, const std::map<std::string, Place>& now);
// Returns the things of the shown floor that are still in motion, hang in the air or lie behind what holds them, and
// the faces that show something that has ended.
std::multiset<std::string> Unrest();

} // namespace hospital
