#pragma once

#include "library/core/advanced_scene_behaviour.h"

namespace game {

// What the map's buttons on the screen call.
class MapButtons final : public AdvancedSceneBehaviour {
public:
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
