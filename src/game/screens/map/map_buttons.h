#pragma once

#include "game/screens/map/map.h"

namespace game {

// The handlers of the map's screen buttons.
class MapButtons final : public AdvancedSceneBehaviour {
public:
    static constexpr float ZoomRamp = Map::ZoomRamp;

    void OnHome();
    void OnReload();
    // Zooms out to the whole island, or back in to the hospital.
    void OnZoom();
    void Operations(OperationList&) override;

private:
    Routine ZoomTo(float target);
    RoutineHandle m_Zooming;
};

} // namespace game
