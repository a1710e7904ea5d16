#pragma once

#include "engine/objects/scene_object.h"
#include "layers.h"

// People, robots and wheelchairs ride on whatever has a surface, such as a wagon. They don't while it hangs on a peg,
// lies in a chest or is in a hand: it might take them out of sight.
namespace game {

// Returns whether somebody stands on a surface of the object.
bool HasPassengers(const SceneObject& object);
// Returns whether passengers can land on a surface, given any object in it.
bool TakesPassengers(const SceneObject& surface);

} // namespace game
