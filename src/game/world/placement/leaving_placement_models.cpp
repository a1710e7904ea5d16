#include "game/world/placement/leaving_placement_models.h"

#include "engine/maths/random.h"
#include "game/world/objects/behaviour_model_base.h"
#include "game/world/objects/object_bottom.h"
#include "game/world/objects/object_pick_drop.h"
#include "game/world/physics/physics_body.h"
#include "game/world/registry/project_misc.h"
#include "library/core/motion/tween_entities.h"

namespace game {

StandardMoveShrinkDestroyPlacementModelParams::StandardMoveShrinkDestroyPlacementModelParams(
    Ref<SceneObject> parent, Vector3 position, Vector3 rotation, float scale, Action<> actionEndDelegate, float delay)
    : Parent(parent)
    , ActionEndDelegate(std::move(actionEndDelegate))
    , m_Position(position)
    , m_Rotation(rotation)
    , m_Scale(scale, scale, scale)
    , m_Delay(delay) {}

void StandardMoveShrinkDestroyPlacementModel::Construct() {
    const Params& leave = ParametersAs<Params>();
    std::string key = std::to_string(HashCode());
    RunChilds<PhysicsBody>([&key](PhysicsBody& body) { body.EnableBy(false, key); });
    TweenAdaptive::Begin(GetTransform())
        .Stop()
        .Delay(leave.m_Delay)
        .New<LocalPositionTA>()
        .Set(leave.m_Position, 0.3f)
        .Next()
        .New<LocalRotationTA>()
        .Set(leave.m_Rotation, 0.3f)
        .Next()
        .New<LocalScaleTA>()
        .Set(leave.m_Scale, 0.3f)
        .Next()
        .StartMethod(WhileCurrent(&StandardMoveShrinkDestroyPlacementModel::SetParent))
        .FinishMethod(WhenTweensFinish())
        .Go();
}

void StandardMoveShrinkDestroyPlacementModel::SetParent() {
    GetTransform().SetParent(ParametersAs<Params>().Parent.Get());
}

void StandardMoveShrinkDestroyPlacementModel::Finalization() {
    Ref<SceneObject> object = &GetTransform();
    if (auto& end = ParametersAs<Params>().ActionEndDelegate) end();
    ProjectMisc::SafeDestroyObject(object);
}

void MoveToZeroPlacementModel::Construct() {
    SceneObject& object = GetTransform();
    Vector3 bottom;
    Run<ObjectBottom>([&bottom](ObjectBottom& one) { bottom = one.GetOffset(); });
    m_Position = {object.LocalPosition().x - bottom.x, Random::Game().Between(0.0f, 0.1f) - bottom.y, -bottom.z};
    TweenAdaptive::Begin(object)
        .New<LocalPositionTA>()
        .Set(m_Position, 0.5f)
        .Next()
        .New<LocalScaleTA>()
        .Set(Vector3::One(), 0.1f)
        .Next()
        .FinishMethod(WhileCurrent(&MoveToZeroPlacementModel::Land))
        .Go();
}

void MoveToZeroPlacementModel::Land() {
    Run<ObjectPickDrop>([](ObjectPickDrop& hand) { hand.OnDrop(); });
    if (!m_Destructed) InstantFinalization();
}

void MoveToZeroPlacementModel::InstantFinalization() {
    GetTransform().SetLocalPosition(m_Position);
    GetTransform().SetLocalScale(Vector3::One());
    m_Parent->CreatePlacementModel("IdleGround", "");
}

} // namespace game
