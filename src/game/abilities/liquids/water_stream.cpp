#include "game/abilities/liquids/water_stream.h"

#include "engine/basics/time.h"
#include "engine/motion/particles.h"
#include "engine/objects/component_class.h"
#include "game/abilities/liquids/liquid_container.h"
#include "game/world/physics/physics_manager.h"

namespace game {

namespace {

constexpr float LevelsPerSecond = 500;
constexpr std::string_view FillRoutine = "Fill";

} // namespace

FIELDS(WaterStream, InteractableObject, m_LoopSoundPlayer, m_LiquidStream, m_Flow, m_IsOpen)

void WaterStream::FirstFrameStep() {
    m_LoopSoundPlayer.Play(&Host());
    m_LoopSoundPlayer.Pause(!m_IsOpen);
}

void WaterStream::ActionDown(Vector3 mousePosition, int index) {
    InteractableObject::ActionDown(mousePosition, index);
    if (!m_DoubleTap.IsRepeat()) TogglePouring();
}

void WaterStream::TogglePouring() {
    m_IsOpen = !m_IsOpen;
    SetPouring(m_IsOpen, false);
}

void WaterStream::SetPouring(bool value, bool) {
    if (m_LiquidStream) m_LiquidStream->SetActive(value);
    m_LoopSoundPlayer.Pause(!value);
    if (value) {
        m_Flow->Play();
        StartFillIfNeeded();
    } else {
        m_Flow->Stop();
        StopRoutines(FillRoutine);
    }
}

void WaterStream::StartFillIfNeeded() {
    StopRoutines(FillRoutine);
    if (m_IsOpen) StartRoutine(FillLiquidContainerMethod(), FillRoutine);
}

Routine WaterStream::FillLiquidContainerMethod() {
    while (true) {
        Refs<LiquidContainer> containers = FindContainers();
        FillAll(containers, ToInt(Time::Delta() * LevelsPerSecond + 0.5f), m_Flow->m_StartColor.max);
        co_yield NextFrame;
    }
}

// Nothing reports the contacts of a container that stands still, so those at the foot of the stream are looked up.
Refs<LiquidContainer> WaterStream::FindContainers() {
    m_Containers.RemoveDead();
    Refs<LiquidContainer> containers = m_Containers;
    if (!PhysicsManager::Instance) return containers;
    for (const auto& contact :
         PhysicsManager::Instance->TouchedBy(Host(), PhysicsBodyType::Others, PhysicsBodyType::Click))
        contact.other->GetRoot().ForEach<LiquidContainer>(In::Object, [&containers](LiquidContainer& container) {
            if (!containers.Contains(&container)) containers.push_back(&container);
        });
    return containers;
}

void WaterStream::FillAll(Refs<LiquidContainer>& containers, int amount, Color color) {
    containers.RemoveDead(); // a destroyed body reports no exit
    for (Ref<LiquidContainer> container : containers)
        if (container->Parameters().TakesFrom(LiquidContainerType::FoodSourceContainer) &&
            container->GetLiquidFillRate() < LiquidContainer::Full)
            container->ChangeLiquidLevel(amount, nullptr, color, false);
}

void WaterStream::ColliderEnters(PhysicsBody& other, PhysicsBody&) {
    other.GetRoot().ForEach<LiquidContainer>(In::Object, [this](LiquidContainer& container) {
        if (!m_Containers.Contains(&container)) m_Containers.push_back(&container);
    });
}

void WaterStream::ColliderExits(PhysicsBody& other, PhysicsBody&) {
    other.GetRoot().ForEach<LiquidContainer>(In::Object,
                                             [this](LiquidContainer& container) { m_Containers.Remove(&container); });
}

StatePtr WaterStream::GetState() { return m_IsOpen ? std::make_shared<StateMicroSaveData>() : nullptr; }

bool WaterStream::ApplyState(const StateMicroSaveData& data) {
    if (typeid(data) != typeid(StateMicroSaveData)) return false;
    m_IsOpen = true;
    SetPouring(true, true);
    return true;
}

COMPONENTS(WaterStream)

} // namespace game
