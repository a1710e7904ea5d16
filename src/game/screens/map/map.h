#pragma once

#include "engine/drawing/material.h"
#include "game/screens/map/choose_floor_button.h"
#include "game/things/physics/physics_shapes.h"
#include "library/core/instance_scene_behaviour.h"
#include "library/tweens/tweeners/uitweener.h"
#include "services/sound/audio_player.h"

#include <map>

namespace game {

// What grows when the map opens.
class MapBackground final : public Component {
public:
    void Scale(bool isUpscale);
    void Fields(FieldList&) override;

private:
    Refs<UITweener> _mapScaleTweens;
};

// The island with the hospital. Its scene stays for the whole run.
class Map final : public InstanceSceneBehaviour<Map> {
public:
    // How far away the camera is, from 0 to 1: beyond this, the zoom button offers to come nearer.
    static constexpr float ZoomRamp = 0.6f;
    // There, everything on the map has the size that data gives it.
    static constexpr float NormalZoom = 0.23f;

    void FirstFrameStep() override { m_BackgroundAudio.Play(&Host()); }
    void DestroyStep() override;

    const Refs<ChooseFloorButton>& ChooseFloorButtons() const { return chooseFloorButtons; }
    void ScaleMap(bool isUpscale);
    void ShowBackground(bool isShown);
    // One copy for all who ask for the same material. It ends with the map.
    Material& GetMaterial(const Material& m);
    // Silent at once, and small a moment later.
    void DisableDelayed();
    void StopAudio() { m_BackgroundAudio.Stop(); }
    // For controls that stand on the map itself; see `MapButtons` for those of the screen.
    void OnHome();
    void OnReload();
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;

private:
    Routine Disable_Method(float seconds);

    Ref<MapBackground> mapBackground;
    Ref<PhysicsPolygon> touchBlock; // keeps fingers from what is behind the map
    Refs<ChooseFloorButton> chooseFloorButtons;
    AudioPlayer m_BackgroundAudio;                // may have no sound
    std::map<int32_t, Ref<Material>> m_Materials; // copies, by the hash code of their source
};

} // namespace game
