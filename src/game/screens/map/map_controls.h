#pragma once

#include "engine/drawing/sprite_renderer.h"
#include "library/core/instance_scene_behaviour.h"

// Small map components that are controlled by other classes, or only mark their object.
namespace game {

// Offers to zoom out or in.
class ZoomButton final : public AdvancedSceneBehaviour {
public:
    // Note the inverted sense: true shows the minus.
    void SetPlus(bool p);
    void Fields(FieldList&) override;

private:
    Ref<SceneObject> m_Plus, m_Minus;
};

// A back button on the map: goes home, or one step back.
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

// Marks an object that only helps with laying out the map.
class MapDestroyOnPlay final : public Component {
public:
    void FirstFrameStep() override;
};

} // namespace game
