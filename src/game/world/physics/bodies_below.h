#pragma once

#include "engine/objects/scene_object.h"
#include "layers.h"

// Operations on the physics bodies of an object and its active descendants.
namespace game {

// Calls PhysicsBody::EnableBy with the hash code of `keyOwner` as the key.
void EnableBodiesBelow(const SceneObject& root, bool enabled, const Object& keyOwner);
// Updates the bodies after the object has moved.
void RefreshBodiesBelow(const SceneObject& root);

} // namespace game
