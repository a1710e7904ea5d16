#include "game/world/frame/floors_manager.h"

#include "engine/data/fields.h"
#include "engine/objects/component_class.h"

namespace game {

static constexpr float g_SecondsToLeave = 0.5f;

FIELDS(FloorsManager, AdvancedSceneBehaviour, m_FloorTransforms, m_MidFloorTransforms)

void FloorsManager::CreationStep() {
    InstanceSceneBehaviour::CreationStep();
    for (Ref<SceneObject> floor : m_FloorTransforms) m_Target.push_back(floor && floor->ActiveSelf());
    HideMid();
}

size_t FloorsManager::Limited(int floor) const {
    return static_cast<size_t>(std::clamp(floor, 0, std::max(0, static_cast<int>(m_Target.size()) - 1)));
}

void FloorsManager::Release(bool e) {
    for (size_t i = 0; i < m_Target.size(); i++)
        if ((m_Target[i] != 0) == e && m_FloorTransforms[i]) m_FloorTransforms[i]->SetActive(e);
}

void FloorsManager::EnableSingleFloor(int floor) {
    if (m_Target.empty()) return;
    std::ranges::fill(m_Target, false);
    m_Target[Limited(floor)] = true;
    Release(true);
    StartRoutine(ReleaseLater());
}

Routine FloorsManager::ReleaseLater() {
    co_yield EndOfFrame;
    co_yield Seconds(g_SecondsToLeave);
    Release(false);
}

void FloorsManager::EnableAdditionalFloor(int floor) {
    if (m_Target.empty()) return;
    m_Target[Limited(floor)] = true;
    Release(true);
    Release(false);
}

void FloorsManager::EnableAllFloors(bool e) {
    StopRoutines();
    std::ranges::fill(m_Target, e);
    Release(true);
    Release(false);
}

void FloorsManager::ShowMidByFloors(int prev, int next) {
    int last = std::min(std::max(prev, next), static_cast<int>(m_MidFloorTransforms.size()));
    for (int i = std::max(0, std::min(prev, next)); i < last; i++)
        if (auto piece = m_MidFloorTransforms[static_cast<size_t>(i)]) piece->SetActive(true);
}

void FloorsManager::HideMid() {
    for (Ref<SceneObject> piece : m_MidFloorTransforms)
        if (piece) piece->SetActive(false);
}

COMPONENTS(FloorsManager)

} // namespace game
