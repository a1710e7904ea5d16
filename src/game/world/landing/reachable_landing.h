#pragma once

#include "engine/objects/scene_object.h"
#include "layers.h"

namespace game {

// Returns `landing`, or a place nearer to the player if other things on that surface would cover the object wholly
// there: no finger could get it out again. Flat things lie higher in a basket, so that they can be seen over its front.
Vector3 ReachableLanding(const SceneObject& object, Vector3 landing, const SceneObject& surface);

// Returns the least height, relative to the surface, at which the object can be seen there.
float LeastHeight(const SceneObject& object, const SceneObject& surface);

} // namespace game
