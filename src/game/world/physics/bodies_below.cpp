#include "game/world/physics/bodies_below.h"

#include "game/world/physics/physics_body.h"

namespace game {

void EnableBodiesBelow(const SceneObject& root, bool enabled, const Object& keyOwner) {
    std::string key = std::to_string(keyOwner.HashCode());
    root.ForEach<PhysicsBody>(In::ActiveBelow, [&](PhysicsBody& body) { body.EnableBy(enabled, key); });
}

} // namespace game
