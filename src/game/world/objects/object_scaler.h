#pragma once

#include "game/world/objects/interactable_object.h"

namespace game {

// Scales an object's model while chosen descendants keep their size and mirroring.
class ObjectScaler final : public InteractableObject {
public:
    void FirstFrameStep() override { SetScale(1); }
    void SetScale(float scale);
    void RescalePreservedTransforms();
    void Fields(FieldList&) override;

private:
    Ref<SceneObject> m_ScaleTransform;
    Refs<SceneObject> m_PreserveScaleTransforms;
    float m_DefaultScale = 1;
};

} // namespace game
