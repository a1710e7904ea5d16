#pragma once

#include "library/core/instance_scene_behaviour.h"

namespace game {

// The parents for objects created during play.
class DestinationManager final : public InstanceSceneBehaviour<DestinationManager> {
public:
    Refs<SceneObject> m_FloorDynamicObjects; // by floor
    Ref<SceneObject> m_CharacterSelectPanel;
    Ref<SceneObject> m_GroundPlane; // its depth is the ground's
    void Fields(FieldList&) override;
};

} // namespace game
