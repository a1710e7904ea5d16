#include "hospital/props/kite.h"

#include "engine/basics/time.h"
#include "engine/objects/component_class.h"
#include "engine/objects/world.h"
#include "game/characters/mounts/character_trigger.h"
#include "game/characters/mounts/mount.h"
#include "game/world/selection/selector_placement_model.h"
#include "game/world/snap/snapper.h"
#include "game/world/snap/snapper_holder.h"
#include "library/core/geometry/vectors.h"

namespace hospital {
namespace {

constexpr float PullPerSecond = 0.75f; // the share of the distance
constexpr int FramesBeforeDetaching = 3;
constexpr float TakeSpeed = 1, LetGoSpeed = 0.4f;

} // namespace

FIELDS(KiteMover, InteractableObject, m_Target, m_Cur, m_NullTransforms)
FIELDS(KiteSwitch, InteractableObject, m_FinalPosition, m_DragPosition, m_AnimationPosition, m_Control, m_ControlFactor,
       m_Speed)
FIELDS(KiteSelectificator, SelectificatorBase, mount, snapper, allColliders)
FIELDS(TransformPositionCopy, Component, m_Transform, m_PassZet)

void KiteMover::FirstFrameStep() {
    if (m_Cur) m_Cur->SetParent(nullptr);
}

Routine KiteMover::DetachLater() {
    for (int frame = 0; frame < FramesBeforeDetaching; frame++) co_yield EndOfFrame;
    for (Ref<SceneObject> object : m_NullTransforms)
        if (object) object->SetParent(nullptr);
}

void KiteMover::FrameStep() {
    if (!m_Cur) return;
    Vector3 target = m_Target->Position();
    float pull = SelectorPlacementModel::Of(Host()) ? 1 : PullPerSecond * Time::Delta();
    m_Cur->SetPosition(WithZ(Lerp(m_Cur->Position(), target, pull), target.z));
}

void KiteMover::PostLoad() {
    if (m_Cur) m_Cur->SetPosition(m_Target->Position());
}

void KiteMover::Destruct() {
    if (m_Cur) World::Destroy(std::exchange(m_Cur, nullptr).Get());
    for (Ref<SceneObject> object : std::exchange(m_NullTransforms, {}))
        if (object) World::Destroy(object.Get());
}

void KiteSwitch::ActionDown(Vector3 mousePosition, int index) {
    InteractableObject::ActionDown(mousePosition, index);
    m_DragPosition->SetPosition(m_FinalPosition->Position());
    m_Control = true;
    m_Speed = TakeSpeed;
}

void KiteSwitch::ActionUp(Vector3 mousePosition) {
    InteractableObject::ActionUp(mousePosition);
    m_Control = false;
    m_Speed = LetGoSpeed;
}

void KiteSwitch::LateFrameStep() {
    m_ControlFactor = Clamp01(m_ControlFactor + Time::Delta() * (m_Control ? m_Speed : -m_Speed));
    m_FinalPosition->SetPosition(Lerp(m_AnimationPosition->Position(), m_DragPosition->Position(), m_ControlFactor));
}

void KiteSelectificator::SetGui() {
    ForceRelease(*mount, *snapper);
    for (Ref<PhysicsBody> body : allColliders) body->EnableBy(true, "selector");
}

void TransformPositionCopy::LateFrameStep() {
    if (!m_Transform) return;
    Vector3 position = m_Transform->Position();
    Host().SetPosition(m_PassZet ? position : WithZ(position, Host().Position().z));
}

void ForceRelease(const Mount& mount, const Snapper& snapper) {
    if (CharacterTrigger* trigger = mount.GetTrigger()) trigger->UnMountForcedAll();
    if (SnapperHolder* holder = snapper.GetSnapperHolder()) holder->ReleaseForced();
}

COMPONENTS(KiteMover, KiteSwitch, KiteSelectificator, TransformPositionCopy)

} // namespace hospital
