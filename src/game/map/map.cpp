#include "game/map/map.h"

#include "engine/objects/operations.h"
#include "game/states/map_state.h"
#include "library/core/log.h"
#include "services/states/state_manager.h"

namespace game {

FIELDS(MapBackground, Component, _mapScaleTweens)
FIELDS(Map, AdvancedSceneBehaviour, mapBackground, touchBlock, chooseFloorButtons)
OPERATIONS(MapButtons, AdvancedSceneBehaviour, OnHome, OnReload)

void Map::ScaleMap(bool isUpscale) {
    if (!mapBackground) return;
    for (Ref<UITweener> tween : mapBackground->_mapScaleTweens)
        if (tween) tween->Play(isUpscale);
}

void Map::ShowBackground(bool isShown) {
    if (!mapBackground || mapBackground->Host().ActiveSelf() == isShown) return;
    mapBackground->Host().SetActive(isShown);
    if (touchBlock) touchBlock->EnableBy(isShown, "Map");
}

void MapButtons::OnHome() {
    if (auto state = StateManager::Instance->GetState())
        (*state)->OnBack();
    else
        Log::Error("MapButtons state not initialized.");
}

void MapButtons::OnReload() {
    auto state = StateManager::Instance->GetState();
    if (auto map = state ? std::dynamic_pointer_cast<MapStateBase>(*state) : nullptr) map->OnReload();
}

} // namespace game
