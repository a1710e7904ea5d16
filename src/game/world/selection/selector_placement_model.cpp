#include "game/world/selection/selector_placement_model.h"

#include "engine/basics/time.h"
#include "game/base/frame/destination_manager.h"
#include "game/world/objects/behaviour_model_base.h"
#include "game/world/physics/physics_body.h"
#include "game/world/selection/object_to_gui.h"
#include "game/world/selection/selectificator_base.h"
#include "library/core/motion/tween_entities.h"

namespace game {

namespace {

constexpr float SettleSeconds = 0.1f;
constexpr float GlideSpeed = 4;        // units a second
constexpr float TouchBodyHeight = 1.5; // units

} // namespace

SelectorPlacementModel* SelectorPlacementModel::Of(const SceneObject& object) {
    auto* behaviour = object.Get<BehaviourModelBase>();
    return behaviour ? dynamic_cast<SelectorPlacementModel*>(behaviour->GetCurModel().get()) : nullptr;
}

// Inactive descendants count too: everything in a closed bar is inactive.
void SelectorPlacementModel::EnableBodies(const SceneObject& object, bool enabled) {
    object.ForEach<PhysicsBody>(In::Below, [enabled](PhysicsBody& body) { body.EnableBy(enabled, "selector"); });
}

void SelectorPlacementModel::Construct() {
    SceneObject& object = GetTransform();
    EnableBodies(object, false);
    if (DestinationManager::Instance) object.SetParent(DestinationManager::Instance->m_CharacterSelectPanel.Get());
    m_Position = object.LocalPosition(); // until the bar assigns a slot
    m_Scale = object.LocalScale();
    Run<ObjectToGUIBase>([this](ObjectToGUIBase& look) {
        m_Scale = look.GetSelectionScale(false);
        m_Rotation = look.GetSelectionRotation();
        if (!look.GetSelectionBodies()) look.CreateSelectionBody(m_Rotation, TouchBodyHeight);
    });
    TweenAdaptive::Begin(object)
        .Stop()
        .New<LocalScaleTA>()
        .Set(m_Scale, SettleSeconds)
        .Next()
        .New<LocalRotationTA>()
        .Set(m_Rotation, SettleSeconds)
        .Next()
        .Go();
    SetProcessing(true);
    object.ForEach<SelectificatorBase>(In::Below, [](SelectificatorBase& one) { one.SetGui(); });
}

void SelectorPlacementModel::SetPosition(Vector3 position) {
    m_Position = position;
    GetTransform().SetLocalPosition(SetZet(GetTransform().LocalPosition(), position.z));
    m_Moves = true;
}

void SelectorPlacementModel::FrameStep() {
    if (!m_Moves) return;
    Vector3 next = MoveTowards(GetTransform().LocalPosition(), m_Position, GlideSpeed * Time::Delta());
    GetTransform().SetLocalPosition(next);
    m_Moves = next != m_Position;
}

void SelectorPlacementModel::InstantFinalization() {
    SceneObject& object = GetTransform();
    TweenAdaptive::Begin(object).Stop();
    object.SetLocalPosition(m_Position);
    object.SetLocalAngles(m_Rotation);
    object.SetLocalScale(m_Scale);
}

void SelectorPlacementModel::Destruct() {
    if (m_Parent) {
        EnableBodies(GetTransform(), true);
        GetTransform().ForEach<SelectificatorBase>(In::Below, [](SelectificatorBase& one) { one.SetGame(); });
    }
    SetProcessing(false);
    StandardDynamicPlacementModel::Destruct();
}

} // namespace game
