#include "game/abilities/liquids/liquid_container.h"

#include "engine/basics/time.h"
#include "engine/motion/particles.h"
#include "engine/objects/component_class.h"
#include "game/abilities/liquids/liquid_dragging_placement_model.h"
#include "game/world/objects/behaviour_model_base.h"
#include "game/world/objects/object_base.h"
#include "library/core/color_converter.h"
#include "services/sound/audio_element.h"

#include <limits>

namespace game {

namespace {

constexpr float LevelsPerUnit = 1000;
constexpr int LevelsPerPhysicsStep = static_cast<int>(Time::PhysicsDelta * LevelsPerUnit);
constexpr float FullTintWeight = 0.02f; // of an inflow's colour in a full container, with `ignoreDeltaForColor`

} // namespace

FIELDS(LiquidContainer, InteractableObject, m_LiquidColor, m_ParameterObject, m_PhysicsBody, m_CenterTransform,
       m_RotatorTransform, m_WaitTimeBeforePouring, m_AudioPlayer, m_PourParticles, m_LiquidValue)

void LiquidContainer::FirstFrameStep() {
    if (Host().Get<StaticObject>()) return; // furniture can't be held
    Run<BehaviourModelBase>(
        [](BehaviourModelBase& model) { model.Add("InputDown", Creates<StandardLiquidDraggingPlacementModel>()); });
}

// ---- the content

int LiquidContainer::Capacity() const { return std::max(ToInt(Parameters().m_MaxValue * LevelsPerUnit + 0.5f), 0); }

bool LiquidContainer::HasColor(Color color) {
    return color.r * color.r + color.g * color.g + color.b * color.b + color.a * color.a >= 1e-10f;
}

int LiquidContainer::GetLiquidFillRate() const {
    if (Capacity() == 0 || m_LiquidValue <= 0) return 0;
    return static_cast<int>(std::clamp<int64_t>(int64_t{m_LiquidValue} * Full / Capacity(), 1, Full));
}

int LiquidContainer::ChangeLiquidLevel(int delta, LiquidContainer*, Color color, bool ignoreDeltaForColor) {
    if (delta == 0) return 0;
    int change = delta > 0 ? std::min(delta, Capacity() - m_LiquidValue) : std::max(delta, -m_LiquidValue);
    if (change == 0) return 0;
    m_LiquidValue = std::clamp(m_LiquidValue + change, 0, Capacity());
    if (!HasColor(color) || (change < 0 && !ignoreDeltaForColor)) return change;

    float weight = 1;
    if (m_LiquidValue > 0) weight = static_cast<float>(change) / static_cast<float>(m_LiquidValue);
    if (m_LiquidValue > 0 && m_LiquidValue >= Capacity() && ignoreDeltaForColor) weight = FullTintWeight;
    m_LiquidColor = Lerp(m_LiquidColor, color, Clamp01(weight));
    return change;
}

void LiquidContainer::Fill(int percent, Color color) {
    m_LiquidColor = color;
    m_LiquidValue = static_cast<int32_t>(int64_t{percent} * Capacity() / Full);
}

void LiquidContainer::SetColor(Color color, float weight) {
    m_LiquidColor = Lerp(color, m_LiquidColor, Clamp01(weight));
}

StatePtr LiquidContainer::GetState() {
    auto state = std::make_shared<LiquidContainerMicroSaveData>();
    state->ValueI = m_LiquidValue;
    state->Color = ColorConverter::Convert(m_LiquidColor);
    return state;
}

bool LiquidContainer::ApplyState(const StateMicroSaveData& data) {
    auto* state = dynamic_cast<const LiquidContainerMicroSaveData*>(&data);
    if (!state) return false;
    m_LiquidValue = std::max(state->ValueI, 0);
    m_LiquidColor = ColorConverter::Convert(state->Color);
    return true;
}

// ---- contacts

void LiquidContainer::ActionDown(Vector3 mousePosition, int index) {
    InteractableObject::ActionDown(mousePosition, index);
    RefreshPouring();
}

void LiquidContainer::ActionUp(Vector3 mousePosition) {
    InteractableObject::ActionUp(mousePosition);
    if (m_CurrentTarget) EndPour();
}

void LiquidContainer::ColliderEnters(PhysicsBody& other, PhysicsBody&) {
    other.GetRoot().ForEach<LiquidContainer>(In::Object, [&](LiquidContainer& container) {
        if (!m_Targets.Contains(&other)) m_Targets.push_back(&other);
        AddedAsTarget(container);
        RefreshPouring();
    });
}

void LiquidContainer::ColliderExits(PhysicsBody& other, PhysicsBody&) {
    m_Targets.Remove(&other);
    if (!m_CurrentTarget || &m_CurrentTarget->Host() != &other.GetRoot()) return;
    EndPour();
    RefreshPouring();
}

// ---- choosing a target

bool LiquidContainer::IsFixed() const { return dynamic_cast<StaticObject*>(GetParentObject()) != nullptr; }

bool LiquidContainer::IsHeldTogetherWith(const LiquidContainer& other) const {
    return IsFixed() ? other.IsPressed() : IsPressed();
}

// Of two held vessels that could fill each other, the lower one waits. Otherwise they would both pour for ever.
bool LiquidContainer::YieldsTo(const LiquidContainer& other) const {
    const LiquidContainer& vessel = other.Vessel();
    return IsPressed() && vessel.IsPressed() && Parameters().GivesTo(vessel.Parameters()) &&
           vessel.Parameters().GivesTo(Parameters()) && BodyCenter().y <= vessel.BodyCenter().y;
}

Vector2 LiquidContainer::BodyCenter() const {
    return m_PhysicsBody ? m_PhysicsBody->GetBoundingPosition() : Host().Position().XY();
}

bool LiquidContainer::CanFlow(const LiquidContainer& giver, const LiquidContainer& receiver) {
    return giver.Parameters().GivesTo(receiver.Parameters()) && giver.GetLiquidFillRate() > 0 &&
           receiver.GetLiquidFillRate() < Full;
}

bool LiquidContainer::MustGiveLiquid(LiquidContainer& receiver) {
    return IsHeldTogetherWith(receiver) && receiver.TakesPours() && CanFlow(*this, receiver) && !YieldsTo(receiver);
}

LiquidContainer* LiquidContainer::GetClosestTarget() {
    return FindClosest([this](LiquidContainer& receiver) { return MustGiveLiquid(receiver); });
}

LiquidContainer* LiquidContainer::FindClosest(const std::function<bool(LiquidContainer&)>& predicate) {
    m_Targets.RemoveDead(); // a destroyed body reports no exit
    Vector2 here = BodyCenter();
    LiquidContainer* closest = nullptr;
    float best = std::numeric_limits<float>::max();
    for (Ref<PhysicsBody> body : m_Targets) {
        float distance = Distance(here, body->GetBoundingPosition());
        auto* container = body->GetRoot().Get<LiquidContainer>();
        // Through a funnel in its own neck, a flask would pour into itself for ever.
        if (!container || container->Host().IsBelow(Host())) continue;
        if (distance >= best || !predicate(*container) || container->IsBusy()) continue;
        closest = container;
        best = distance;
    }
    return closest;
}

void LiquidContainer::RefreshPouring() {
    if (LiquidContainer* target = GetClosestTarget()) PrestartPouring(*target);
}

void LiquidContainer::PrestartPouring(LiquidContainer& target) {
    // Otherwise the old target would never be notified, and a mouth would go on drinking.
    if (m_CurrentTarget && m_CurrentTarget != &target && m_WaitTime <= 0) EndPour();
    m_CurrentTarget = &target;
    m_WaitTime = m_WaitTimeBeforePouring;
}

// ---- pouring

void LiquidContainer::PhysicsStep() {
    if (m_CurrentTarget.WasDestroyed() || (m_CurrentTarget && YieldsTo(*m_CurrentTarget))) EndPour();
    if (!m_CurrentTarget) {
        if (m_Pressed) RefreshPouring();
        return;
    }
    if (m_CurrentTarget->IsBusy()) return;
    if (m_WaitTime <= 0) return ColliderStays();
    m_WaitTime -= Time::PhysicsDelta;
    if (m_WaitTime <= 0) StartPour(*m_CurrentTarget);
}

void LiquidContainer::StartPour(LiquidContainer& target) {
    target.StartToBePoured(*this);
    if (m_Audio && !m_Audio->IsFinished())
        m_Audio->Pause(false);
    else
        m_Audio = m_AudioPlayer.Play(&Host());
    if (m_PourParticles) {
        m_PourParticles->m_StartColor = m_LiquidColor;
        m_PourParticles->Play();
    }
    RotateOrFlipContainer();
}

void LiquidContainer::ColliderStays() { PourStep(*this, *m_CurrentTarget, m_LiquidColor); }

void LiquidContainer::PourStep(LiquidContainer& giver, LiquidContainer& receiver, Color color) {
    int taken = receiver.ChangeLiquidLevel(LevelsPerPhysicsStep, &giver, color, false);
    giver.ChangeLiquidLevel(-taken, &receiver, NoColor, false);
    RotateOrFlipContainer();
    if (receiver.GetLiquidFillRate() < Full && giver.GetLiquidFillRate() > 0) return;
    EndPour();
    RefreshPouring();
}

void LiquidContainer::EndPour() {
    if (m_Audio) m_Audio->Pause(true);
    if (m_PourParticles) m_PourParticles->Stop();
    if (m_CurrentTarget) m_CurrentTarget->EndToBePoured(*this);
    UnrotateContainer();
    m_CurrentTarget = nullptr;
}

// ---- tilting

float LiquidContainer::CenterX() const { return (m_CenterTransform ? *m_CenterTransform : Host()).Position().x; }

void LiquidContainer::RotateOrFlipContainer() {
    if (m_CurrentTarget) Tilt(m_CurrentTarget->CenterX() > CenterX() ? -1 : 1);
}

void LiquidContainer::Tilt(int direction) {
    const DataLiquidContainer& data = Parameters();
    if (!m_RotatorTransform || (!data.m_RotateToTarget && !data.m_FlipToTarget)) return;
    Run<BehaviourModelBase>([&](BehaviourModelBase& model) {
        auto drag = std::dynamic_pointer_cast<StandardLiquidDraggingPlacementModel>(model.GetCurModel());
        if (!drag) return;
        if (direction != 0) DirectionChange(direction);
        drag->SetRotationFlipDirection(data.m_RotateToTarget ? direction : 0, data.m_FlipToTarget ? direction : 0,
                                       *m_RotatorTransform);
    });
}

COMPONENTS(LiquidContainer)
RECORDS(LiquidContainerMicroSaveData)

} // namespace game
