#pragma once

#include "library/core/instance_scene_behaviour.h"

namespace game {

// Where things that are made during play are put.
class DestinationManager final : public InstanceSceneBehaviour<DestinationManager> {
public:
    Refs<SceneObject> m_FloorDynamicObjects; // by floor
    Ref<SceneObject> m_CharacterSelectPanel;
    Ref<SceneObject> m_GroundPlane; // its depth is the ground's
    void Fields(FieldList&) override;
};

} // namespace game
