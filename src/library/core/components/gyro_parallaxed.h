#pragma once

#include "engine/loop/routine.h"
#include "engine/maths/vectors.h"
#include "engine/objects/component.h"
#include "layers.h"

namespace library {

// How far the view has been tilted by turning the device: grows while it turns, and always drifts back to the middle.
class GyroOffset {
public:
    // Made, and its gyroscope started, when it is first asked for.
    static GyroOffset& instance();

    Vector2 offset;
    Vector2 axisLocks{1, 1}; // the most it gets along each axis
    float friction = 0.01f;  // how much of it goes in each frame

    bool enabled() const { return updateCoroutine.Running(); }
    // Switched off, it is back in the middle.
    void SetEnabled(bool enabled);

private:
    GyroOffset() { SetEnabled(true); }
    Routine Update();
    void CalculateOffset(Vector3 rotationRate);

    RoutineHandle updateCoroutine;
};

// Moves its object with the `GyroOffset`, so that it seems to lie before or behind the rest.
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
