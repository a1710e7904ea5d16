/*
 * Squeezes a food in the bowl while the spout pours its juice into the containers below. Snapping
 * a food hands its colour to the stream and starts the squeeze animation, whose end destroys the
 * food and frees the bowl. The stream runs one Fill routine at a time: m_PourTimeLeft tells
 * whether it is pouring, and a food that comes during a pour lengthens it. Contacts with Click
 * bodies keep the list of containers that Fill tops up frame by frame.
 */
#include "hospital/machines/juice_machine.h"

#include "engine/basics/time.h"
#include "engine/motion/particles.h"
#include "engine/objects/component_class.h"
#include "game/abilities/actions/object_food.h"
#include "game/abilities/liquids/liquid_container.h"
#include "game/abilities/liquids/water_stream.h"
#include "game/world/registry/project_misc.h"
#include "game/world/snap/snapper.h"
#include "library/core/motion/animation_exts.h"
#include "library/core/motion/opti_two_state_animation.h"

namespace hospital {
namespace {

constexpr float LevelsPerPercent = 10; // of a container that holds 1

} // namespace

FIELDS(JuiceMachineStream, InteractableObject, m_PourTimeAdd, m_FillPercentPerSecond, m_Flow, m_LoopSoundPlayer)
FIELDS(JuiceMachineSH, SnapperHolder, m_Animator, m_Stream)

void JuiceMachineStream::EnableStep() {
    // Fill starts with a whole m_PourTimeAdd again, not with the time that was left.
    if (m_PourTimeLeft > 0) StartRoutine(Fill());
}

void JuiceMachineStream::FirstFrameStep() {
    m_LoopSoundPlayer.Play(&Host());
    // The loop is started once here, and SetPouring then pauses or resumes it. A pour that began
    // before this frame keeps its sound.
    m_LoopSoundPlayer.Pause(m_PourTimeLeft <= 0);
}

void JuiceMachineStream::ColliderEnters(PhysicsBody& body, PhysicsBody&) {
    if (body.GetBodyType() != PhysicsBodyType::Click) return;
    body.GetRoot().ForEach<LiquidContainer>(In::Object, [this](LiquidContainer& container) {
        if (!m_Containers.Contains(&container)) m_Containers.push_back(&container);
    });
}

void JuiceMachineStream::ColliderExits(PhysicsBody& body, PhysicsBody&) {
    if (body.GetBodyType() != PhysicsBodyType::Click) return;
    body.GetRoot().ForEach<LiquidContainer>(In::Object,
                                            [this](LiquidContainer& container) { m_Containers.Remove(&container); });
}

void JuiceMachineStream::OnJuiced(const ObjectFood& food) {
    // Read before Fill changes the time. A first food sets m_NextColor to its own colour, so
    // SetColors gives the flow equal ends; if yellow follows red in mid-pour, the flow ranges from
    // red to yellow.
    bool pouring = m_PourTimeLeft > 0;
    if (!pouring) m_NextColor = food.GetColor();
    SetColors(food);
    // With 0.5 s left and 2 s for each food, the pour goes on for 2.5 s. The other branch adds
    // nothing, because Fill sets the time itself.
    if (pouring)
        m_PourTimeLeft += m_PourTimeAdd;
    else
        StartRoutine(Fill());
}

void JuiceMachineStream::SetColors(const ObjectFood& food) {
    Misc::SetStartColorMin(*m_Flow, m_NextColor);
    m_NextColor = food.GetColor();
    Misc::SetStartColorMax(*m_Flow, m_NextColor);
}

void JuiceMachineStream::SetPouring(bool value) {
    m_LoopSoundPlayer.Pause(!value);
    Misc::EnableEmission(*m_Flow, value);
    m_Flow->Play();
}

Routine JuiceMachineStream::Fill() {
    SetPouring(true);
    m_PourTimeLeft = m_PourTimeAdd;
    while (true) {
        m_PourTimeLeft -= Time::Delta();
        // At 25 percent a second, a frame of 0.02 s gives 0.02 * 25 * 10 = 5 levels before the
        // half for rounding is added.
        int amount = ToInt(Time::Delta() * static_cast<float>(m_FillPercentPerSecond) * LevelsPerPercent + 0.5f);
        WaterStream::FillAll(m_Containers, amount, m_NextColor);
        // Tested after the filling, so the frame in which the time runs out still pours.
        if (m_PourTimeLeft <= 0) break;
        co_yield NextFrame;
    }
    SetPouring(false);
}

void JuiceMachineSH::FirstFrameStep() {
    m_Animator->SetAnimationEndMethod([this](bool) { DestroyFood(); });
}

// A food that was saved in mid-squeeze has given its juice already, and would block the bowl.
void JuiceMachineSH::PostLoad() {
    SnapperHolder::PostLoad();
    DestroyFood();
}

bool JuiceMachineSH::CanSnapOnlyObjectTest(Snapper& snapper) const {
    auto* food = snapper.Host().Get<ObjectFood>();
    // Snap and OnSnapped rely on this test: they use the ObjectFood without checking for null.
    return food && IsJuiceable(*food);
}

bool JuiceMachineSH::IsJuiceable(const ObjectFood& food) {
    return std::ranges::any_of(food.GetFoodTypes(),
                               [](FoodType type) { return type == FoodType::Vegetable || type == FoodType::Fruit; });
}

void JuiceMachineSH::Snap(Snapper& snapper) {
    // The last squeeze left the spot moved and shrunk. It must be reset before the base class
    // seats the new food there.
    GetSnapTransform(0)->SetLocalPosition({});
    GetSnapTransform(0)->SetLocalScale(Vector3::One());
    SnapperHolder::Snap(snapper);
    OnSnapped(*snapper.Host().Get<ObjectFood>());
}

void JuiceMachineSH::OnSnapped(const ObjectFood& food) {
    m_Stream->OnJuiced(food);
    m_Animator->PlayFromStart();
}

bool JuiceMachineSH::SetPlacementOnSnap(Snapper& snapper, SceneObject& spot, bool effect) {
    // Unlike in other holders, the food keeps its tilt.
    snapper.TakeSeat(*this, {spot, snapper.GetPositionOffset(*this), snapper.Host().LocalAngles()}, effect);
    return true;
}

void JuiceMachineSH::DestroyFood() {
    if (Snapper* food = GetAnySnappedSnapper()) ProjectMisc::SafeDestroyObject(&food->Host());
}

COMPONENTS(JuiceMachineSH, JuiceMachineStream)

} // namespace hospital
