#include "game/screens/map/map.h"

#include "engine/objects/component_class.h"
#include "engine/objects/operations.h"
#include "engine/objects/world.h"
#include "game/screens/states/current_state.h"
#include "game/screens/states/map_state.h"

namespace game {

static constexpr float SecondsToLeave = 1.1f;

FIELDS(MapBackground, Component, _mapScaleTweens)
FIELDS(Map, AdvancedSceneBehaviour, mapBackground, touchBlock, chooseFloorButtons, m_BackgroundAudio)
OPERATIONS(Map, AdvancedSceneBehaviour, OnHome, OnReload)

void MapBackground::Scale(bool isUpscale) {
    for (Ref<UITweener> tween : _mapScaleTweens)
        if (tween) tween->Play(isUpscale);
}

void Map::DestroyStep() {
    for (const auto& [source, copy] : m_Materials) World::DestroyNow(copy);
    m_Materials.clear();
    InstanceSceneBehaviour::DestroyStep();
}

void Map::ScaleMap(bool isUpscale) {
    if (mapBackground) mapBackground->Scale(isUpscale);
}

void Map::ShowBackground(bool isShown) {
    if (!mapBackground || mapBackground->Host().ActiveSelf() == isShown) return;
    mapBackground->Host().SetActive(isShown);
    if (touchBlock) touchBlock->EnableBy(isShown, "Map");
}

Material& Map::GetMaterial(const Material& m) {
    Ref<Material>& copy = m_Materials[m.HashCode()];
    if (!copy) copy = m.Copy();
    return *copy;
}

void Map::DisableDelayed() {
    StopAudio();
    StartRoutine(Disable_Method(SecondsToLeave));
}

Routine Map::Disable_Method(float seconds) {
    co_yield Seconds(seconds);
    if (mapBackground) mapBackground->Scale(false);
}

void Map::OnHome() {
    if (auto state = StateManager::Instance->GetState()) (*state)->OnBack();
}

void Map::OnReload() {
    if (auto map = CurrentState<MapStateBase>()) map->OnReload();
}

COMPONENTS(Map, MapBackground)

} // namespace game
