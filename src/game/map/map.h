#pragma once

#include "game/map/choose_floor_button.h"
#include "game/physics/physics_shapes.h"
#include "library/core/instance_scene_behaviour.h"
#include "library/tweens/tweeners/uitweener.h"

namespace game {

// What grows when the map opens.
class MapBackground final : public Component {
public:
    Refs<UITweener> _mapScaleTweens;
    void Fields(FieldList&) override;
};

// The island with the hospital. Its scene stays for the whole run.
class Map final : public InstanceSceneBehaviour<Map> {
public:
    const Refs<ChooseFloorButton>& ChooseFloorButtons() const { return chooseFloorButtons; }
    void ScaleMap(bool isUpscale);
    void ShowBackground(bool isShown);
    void Fields(FieldList&) override;

private:
    Ref<MapBackground> mapBackground;
    Ref<PhysicsPolygon> touchBlock; // keeps fingers from what is behind the map
    Refs<ChooseFloorButton> chooseFloorButtons;
};

// What the map's buttons on the screen call.
class MapButtons final : public AdvancedSceneBehaviour {
public:
    void OnHome();
    void OnReload();
    void Operations(OperationList&) override;
};

} // namespace game
