#include "game/screens/map/map_buttons.h"

#include "engine/basics/time.h"
#include "engine/objects/component_class.h"
#include "engine/objects/operations.h"
#include "game/screens/map/map_camera_controll.h"
#include "library/core/log.h"
#include "library/tweens/eases.h"
#include "services/sound/interface_sound.h"
#include "services/states/state_manager.h"

namespace game {

static constexpr float WholeIsland = 1; // a zoom
static constexpr float ZoomSeconds = 0.5f;

OPERATIONS(MapButtons, AdvancedSceneBehaviour, OnHome, OnReload, OnZoom)

void MapButtons::OnHome() {
    PlayClick(&Host());
    if (auto state = StateManager::Instance->GetState())
        (*state)->OnBack();
    else
        Log::Error("MapButtons state not initialized.");
}

void MapButtons::OnReload() {
    PlayClick(&Host());
    if (Map::Instance) Map::Instance->OnReload();
}

void MapButtons::OnZoom() {
    MapCameraControll* camera = MapCameraControll::Instance.Get();
    if (!camera) return;
    PlayClick(&Host());
    m_Zooming.Stop();
    m_Zooming = StartRoutine(ZoomTo(camera->GetZoom() > ZoomRamp ? Map::NormalZoom : WholeIsland));
}

Routine MapButtons::ZoomTo(float target) {
    float from = MapCameraControll::Instance->GetZoom();
    for (float part = 0; part < 1 && MapCameraControll::Instance;) {
        part = std::min(part + Time::Delta() / ZoomSeconds, 1.0f);
        MapCameraControll::Instance->SetZoom(Lerp(from, target, Eases::quadInOut(part)));
        co_yield NextFrame;
    }
}

COMPONENTS(MapButtons)

} // namespace game
