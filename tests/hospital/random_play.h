#pragma once

#include "engine/maths/random.h"
#include "game/world/objects/dynamic_object.h"

namespace hospital {

// Lets one of ten fingers do something, somewhere on the screen.
void TouchAnywhere(Random& random);
std::vector<Ref<DynamicObject>> MovableThings();
// Opens all floors and doors, and returns the paths of the movable things that no finger can get at.
std::vector<std::string> OutOfReach();

} // namespace hospital
