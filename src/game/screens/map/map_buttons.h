#pragma once

#include "game/screens/map/map.h"

namespace game {

// What the map's buttons on the screen call.
class MapButtons final : public AdvancedSceneBehaviour {
public:
    static constexpr float ZoomRamp = Map::ZoomRamp;

    void OnHome();
    void OnReload();
    // Away to the whole island, or back to the hospital.
    void OnZoom();
    void Operations(OperationList&) override;

private:
    Routine ZoomTo(float target);
    RoutineHandle m_Zooming;
};

} // namespace game
