#pragma once

#include "library/core/instance_scene_behaviour.h"
#include "library/core/transform_exts.h"

#include <unordered_map>

namespace game {

// Hides objects by parking them under a parent that no camera sees, and puts them back later. They stay active, but
// their bodies, cameras and ropes are off. Nothing is saved: see HideCandidates.
class HiddenObjectsManager final : public InstanceSceneBehaviour<HiddenObjectsManager> {
public:
    // Parks the object, unless it is parked already.
    void AddTransform(SceneObject& object);
    // Puts the object back, if it is parked.
    void RemoveTransform(SceneObject& object);
    void Fields(FieldList&) override;

private:
    struct HiddenTransformEntity {
        Ref<SceneObject> m_Parent;
        Misc::TransformCopy m_LocalPose;
    };

    Ref<SceneObject> m_Destination;
    std::unordered_map<int32_t, HiddenTransformEntity> m_Entities; // by the parked object's hash code
};

} // namespace game
