#pragma once

#include "engine/objects/scene_object.h"
#include "layers.h"

namespace game {

// Returns `landing`, or a place nearer to the player if other things on that surface would cover the object wholly
// there: no finger could get it out again.
Vector3 ReachableLanding(const SceneObject& object, Vector3 landing, const SceneObject& surface);

} // namespace game
