#pragma once

#include "engine/objects/component.h"
#include "layers.h"

namespace library {

// Makes a flat picture seem to lie on the ground: rotates and squashes its object, and rotates a child back.
class ShearTransform : public Component {
public:
    float isometricAngle = 30; // all in degrees
    float rotationAngle = 45;
    float rotationAngle2 = 0;
    Ref<SceneObject> childTransform; // the first child when not set

    void FirstFrameStep() override;
    void FrameStep() override { ApplyIsometricTransform(); }
    void ApplyIsometricTransform();
    void Fields(FieldList& list) override;
};

} // namespace library
