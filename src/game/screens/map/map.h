#pragma once

#include "engine/drawing/material.h"
#include "game/screens/map/choose_floor_button.h"
#include "game/world/physics/physics_shapes.h"
#include "library/core/instance_scene_behaviour.h"
#include "library/tweens/tweeners/uitweener.h"
#include "services/sound/audio_player.h"

#include <map>

namespace game {

// The map's background; scales up when the map opens.
class MapBackground final : public Component {
public:
    void Scale(bool isUpscale);
    void Fields(FieldList&) override;

private:
    Refs<UITweener> _mapScaleTweens;
};

// The island with the hospital. Its scene stays loaded for the whole run.
class Map final : public InstanceSceneBehaviour<Map> {
public:
    // A zoom (the camera's distance, from 0 to 1): beyond it, the zoom button offers to zoom in.
    static constexpr float ZoomRamp = 0.6f;
    // The zoom at which everything on the map has the size set in data.
    static constexpr float NormalZoom = 0.23f;

    void FirstFrameStep() override { m_BackgroundAudio.Play(&Host()); }
    void DestroyStep() override;

    const Refs<ChooseFloorButton>& ChooseFloorButtons() const { return chooseFloorButtons; }
    void ScaleMap(bool isUpscale);
    void ShowBackground(bool isShown);
    // Returns a copy of the material that all callers share. It is destroyed with the map.
    Material& GetMaterial(const Material& m);
    // Silences the map immediately, and shrinks it a moment later.
    void DisableDelayed();
    void StopAudio() { m_BackgroundAudio.Stop(); }
    // Called by controls on the map itself; see `MapButtons` for the screen's.
    void OnHome();
    void OnReload();
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;

private:
    Routine Disable_Method(float seconds);

    Ref<MapBackground> mapBackground;
    Ref<PhysicsPolygon> touchBlock; // blocks touches on objects behind the map
    Refs<ChooseFloorButton> chooseFloorButtons;
    AudioPlayer m_BackgroundAudio;                // may have no sound
    std::map<int32_t, Ref<Material>> m_Materials; // copies, by the hash code of their source
};

} // namespace game
