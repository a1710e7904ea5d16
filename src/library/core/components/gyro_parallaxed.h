#pragma once

#include "engine/maths/vectors.h"
#include "engine/objects/component.h"
#include "engine/objects/routine.h"
#include "layers.h"

namespace library {

// The view's tilt from the gyroscope: grows while the device rotates, and always drifts back to the centre.
class GyroOffset {
public:
    // Creates the instance and starts the gyroscope on first use.
    static GyroOffset& instance();

    Vector2 offset;
    Vector2 axisLocks{1, 1}; // the maximum offset along each axis
    float friction = 0.01f;  // the fraction of the offset lost in each frame

    bool enabled() const { return updateCoroutine.Running(); }
    // Disabling resets the offset to the centre.
    void SetEnabled(bool enabled);

private:
    GyroOffset() { SetEnabled(true); }
    Routine Update();
    void CalculateOffset(Vector3 rotationRate);

    RoutineHandle updateCoroutine;
};

// Moves its object with the `GyroOffset`, for a parallax effect.
class GyroParallaxed : public Component {
public:
    float _verticalSpeed = 100, _horizontalSpeed = 100; // units that it moves at an offset of 1

    void FirstFrameStep() override;
    void FrameStep() override;
    void Fields(FieldList& list) override;

private:
    Vector3 initialLocalPosition;
};

} // namespace library
