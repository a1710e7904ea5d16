#pragma once

#include "engine/drawing/sprite_renderer.h"
#include "library/core/instance_scene_behaviour.h"

// Small parts of the map that others tell what to show, or that only mark their object.
namespace game {

// Offers to go away from the map, or to come nearer.
class ZoomButton final : public AdvancedSceneBehaviour {
public:
    // Mind the sense: true shows the minus.
    void SetPlus(bool p);
    void Fields(FieldList&) override;

private:
    Ref<SceneObject> m_Plus, m_Minus;
};

// A way back that stands on the map: home, or one step back.
class MapBack final : public InstanceSceneBehaviour<MapBack> {
public:
    void CreationStep() override;
    void SetHome(bool e);
    void Fields(FieldList&) override;

private:
    Ref<SpriteRenderer> m_Home, m_Back;
};

class MapZoomComponent final : public InstanceSceneBehaviour<MapZoomComponent> {};
class MapAudioMaster final : public Component {};

// Its object only helps those who lay out the map.
class MapDestroyOnPlay final : public Component {
public:
    void FirstFrameStep() override;
};

} // namespace game
