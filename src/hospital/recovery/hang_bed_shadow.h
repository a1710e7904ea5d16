#pragma once

#include "engine/objects/component.h"
#include "layers.h"

namespace hospital {

// The shadow of the hanging cot, which shrinks as the cot rises.
class HangBedShadow final : public Component {
public:
    void LateFrameStep() override;
    void Fields(FieldList&) override;

private:
    Ref<SceneObject> m_ShadowTransform;
    Ref<SceneObject> m_ShadowOrentTransform, m_BedOrentTransform; // the height is measured between these two
    float m_MinDistanceScale = 1;                                 // the shadow's scale at height 0
    float m_MaxDistance = 1;                                      // the height at which it vanishes
};

} // namespace hospital
