#include "game/world/landing/reachable_landing.h"

#include "game/world/depth/position_base.h"
#include "game/world/objects/behaviour_model_base.h"
#include "game/world/objects/object_bottom.h"
#include "game/world/physics/physics_manager.h"

namespace game {

namespace {

constexpr float ProbeReach = 0.7f; // of a body's radius: a finger needs more than its rim

Vector3 BottomOf(const SceneObject& object) {
    auto* bottom = object.Get<ObjectBottom>();
    return bottom ? bottom->GetOffset() : Vector3();
}

// Returns points all over the bodies by which a finger picks the object up, relative to the object.
std::vector<Vector2> PickPoints(const SceneObject& object) {
    std::vector<Vector2> points;
    for (PhysicsBody* body : object.All<PhysicsBody>(In::ActiveBelow)) {
        if (body->GetBodyType() != PhysicsBodyType::Click || &body->GetRoot() != &object) continue;
        body->Refresh();
        for (int x = -1; x <= 1; x++)
            for (int y = -1; y <= 1; y++) {
                Vector2 offset = Vector2(static_cast<float>(x), static_cast<float>(y)).Normalized();
                Vector2 point = body->GetBoundingPosition() + offset * body->GetBoundingRadius() * ProbeReach;
                if (body->Collides(point)) points.push_back(point - object.Position().XY());
            }
    }
    return points;
}

// A falling thing isn't on the surface yet.
bool LiesOn(const SceneObject& surface, const PositionBase& thing) {
    auto* model = thing.Get<BehaviourModelBase>();
    return thing.GetHub() && &thing.GetHub()->Host() == &surface && model && model->GetCurModelType() == "IdleGround";
}

// Returns the nearest thing that lies on the surface, in front of `place`, and takes touches there.
PositionBase* CoverAt(Vector3 place, const SceneObject& surface, const SceneObject& object) {
    PositionBase* nearest = nullptr;
    PhysicsManager& physics = *PhysicsManager::Instance;
    physics.RefreshNear(place.XY(), PhysicsBodyType::Click);
    for (PhysicsBody* body : physics.Ray(place.XY(), PhysicsBodyType::Click)) {
        auto* thing = body->GetRoot().Get<PositionBase>();
        if (!thing || &thing->Host() == &object || !LiesOn(surface, *thing)) continue;
        float depth = thing->GetGamePosition().z;
        if (depth < place.z && (!nearest || depth < nearest->GetGamePosition().z)) nearest = thing;
    }
    return nearest;
}

// Returns the nearest of the things that cover all of the points; null if a finger reaches one of them.
PositionBase* CoverOf(const std::vector<Vector2>& points, Vector3 place, const SceneObject& surface,
                      const SceneObject& object) {
    PositionBase* nearest = nullptr;
    for (Vector2 point : points) {
        PositionBase* cover = CoverAt(place + Vector3(point), surface, object);
        if (!cover) return nullptr;
        if (!nearest || cover->GetGamePosition().z < nearest->GetGamePosition().z) nearest = cover;
    }
    return nearest;
}

} // namespace

Vector3 ReachableLanding(const SceneObject& object, Vector3 landing, const SceneObject& surface) {
    if (!PhysicsManager::Instance) return landing;
    std::vector<Vector2> points = PickPoints(object);
    while (PositionBase* cover = CoverOf(points, landing, surface, object)) {
        // On its line: of two things at one depth, the newcomer is in front.
        Vector3 line = cover->GetGamePosition() + BottomOf(cover->Host());
        landing = {landing.x, line.y - BottomOf(object).y, cover->GetGamePosition().z};
    }
    return landing;
}

} // namespace game
