#pragma once

#include "engine/objects/scene_object.h"
#include "layers.h"

namespace game {

// Calls PhysicsBody::EnableBy for the bodies of an object and its active descendants, with the hash code of `keyOwner`
// as the key.
void EnableBodiesBelow(const SceneObject& root, bool enabled, const Object& keyOwner);

} // namespace game
