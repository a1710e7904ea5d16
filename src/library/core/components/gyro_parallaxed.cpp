#include "library/core/components/gyro_parallaxed.h"

#include "engine/basics/time.h"
#include "engine/objects/component_class.h"
#include "engine/objects/scene_object.h"
#include "engine/records/fields.h"
#include "engine/window/gyroscope.h"

namespace library {

FIELDS(GyroParallaxed, Component, _verticalSpeed, _horizontalSpeed)

GyroOffset& GyroOffset::instance() {
    static GyroOffset instance;
    return instance;
}

void GyroOffset::SetEnabled(bool enabled) {
    if (enabled) {
        Gyroscope::Enable();
        if (!updateCoroutine.Running()) updateCoroutine = Routines::StartFree(Update());
    } else {
        offset = {};
        updateCoroutine.Stop();
    }
}

Routine GyroOffset::Update() {
    for (;;) {
        CalculateOffset(Gyroscope::RotationRate());
        co_yield NextFrame;
    }
}

void GyroOffset::CalculateOffset(Vector3 rotationRate) {
    float x = std::clamp(offset.x + rotationRate.y * Time::Delta(), -axisLocks.x, axisLocks.x);
    float y = std::clamp(offset.y - rotationRate.x * Time::Delta(), -axisLocks.y, axisLocks.y);
    offset = Vector2{x, y} * (1 - Clamp01(friction));
}

void GyroParallaxed::FirstFrameStep() { initialLocalPosition = Host().LocalPosition(); }

void GyroParallaxed::FrameStep() {
    Vector2 offset = GyroOffset::instance().offset;
    Host().SetLocalPosition(initialLocalPosition + Vector3(offset.x * _horizontalSpeed, offset.y * _verticalSpeed));
}

COMPONENTS(GyroParallaxed)

} // namespace library
