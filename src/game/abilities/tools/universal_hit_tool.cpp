#include "game/abilities/tools/universal_hit_tool.h"

#include "game/world/physics/physics_body.h"
#include "library/core/motion/tween_entities.h"

namespace game {

namespace {

constexpr float RaisedDegrees = -90;
constexpr float FirstRaiseSeconds = 0.05f, StrikeSeconds = 0.5f, RaiseSeconds = 0.2f, LowerSeconds = 0.7f;
constexpr float LineUpSeconds = 0.1f, ShiftBackSeconds = 0.2f;

} // namespace

FIELDS(UniversalHitToolBase, InteractableObject, m_OffsetTransform, m_RotorTransform, m_Offset, m_HitPosition)

void UniversalHitToolBase::ActionUp(Vector3) {
    m_Pressed = false;
    CleanTargets();
    if (!m_Target.empty()) StopAction(false);
}

void UniversalHitToolBase::ActionStay(Vector3) {
    CleanTargets();
    if (!m_Target.empty()) SetTraget(*m_Target[0]);
}

void UniversalHitToolBase::ColliderEnters(PhysicsBody& p, PhysicsBody&) {
    if (!m_Pressed || !CanHit(&p.GetRoot())) return;
    m_Target.push_back(&p.GetRoot());
    StartHit();
}

void UniversalHitToolBase::ColliderExits(PhysicsBody& p, PhysicsBody&) {
    if (m_Target.Remove(&p.GetRoot()) && m_Target.empty()) StopAction(false);
}

void UniversalHitToolBase::SetTraget(SceneObject& t) {
    Shift((t.Position() + m_Offset - Host().Position()).XY(), LineUpSeconds);
}

void UniversalHitToolBase::StartHit() {
    Turn(RaisedDegrees, FirstRaiseSeconds, [self = Ref(this)] {
        if (self) self->Hit();
    });
}

void UniversalHitToolBase::Hit() {
    Turn(0, StrikeSeconds, [self = Ref(this)] {
        if (self) self->Back();
    });
    CleanTargets();
    if (!m_Target.empty()) TargetOn(*m_Target[0])->Hit(m_HitPosition->Position());
}

void UniversalHitToolBase::Back() {
    Turn(RaisedDegrees, RaiseSeconds, [self = Ref(this)] {
        if (self) self->Hit();
    });
}

void UniversalHitToolBase::StopAction(bool silent) {
    m_Target.clear();
    if (silent) {
        TweenAdaptive::Begin(*m_RotorTransform).Stop(); // or its finish action would go on swinging
        TweenAdaptive::Begin(*m_OffsetTransform).Stop();
        m_RotorTransform->SetLocalAngles({});
        m_OffsetTransform->SetLocalPosition({});
    } else {
        Turn(0, LowerSeconds, {});
        Shift({}, ShiftBackSeconds);
    }
    StopRoutines();
}

void UniversalHitToolBase::CleanTargets() {
    if (m_Target.empty()) return;
    for (size_t i = m_Target.size(); i-- > 0;)
        if (!CanHit(m_Target[i])) m_Target.erase(i);
    if (m_Target.empty()) StopAction(false);
}

bool UniversalHitToolBase::CanHit(const Ref<SceneObject>& root) const {
    UniversalToolHitTarget* target = root ? TargetOn(*root) : nullptr;
    return target && target->IsAvailable();
}

void UniversalHitToolBase::Turn(float degrees, float seconds, Action<> then) {
    TweenAdaptive::Begin(*m_RotorTransform)
        .Stop()
        .New<LocalRotationTA>()
        .Set({0, 0, degrees}, seconds)
        .Next()
        .FinishMethod(std::move(then))
        .Go();
}

void UniversalHitToolBase::Shift(Vector2 localPosition, float seconds) {
    TweenAdaptive::Begin(*m_OffsetTransform).Stop().New<LocalPositionTA>().Set(localPosition, seconds).Next().Go();
}

COMPONENTS(UniversalToolHitTarget)

} // namespace game
