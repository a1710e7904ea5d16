#pragma once

#include "engine/maths/rotation.h"
#include "library/core/motion/tween_adaptive.h"

// The properties that a `TweenAdaptive` can animate. `Set` takes the target and the duration in seconds.
namespace library {

class LocalPositionTA : public TweenAdaptiveEntity<LocalPositionTA> {
public:
    LocalPositionTA& Set(Vector3 position, float time) {
        SetTarget(position, time);
        return *this;
    }
    // Has no effect: every motion follows its schedule.
    LocalPositionTA& DontUseAdaptivity() { return *this; }

protected:
    bool Move(float delta) override;
};

// The world position, independent of the parent's movement.
class PositionTA : public TweenAdaptiveEntity<PositionTA> {
public:
    PositionTA& Set(Vector3 position, float time) {
        SetTarget(position, time);
        return *this;
    }
    PositionTA& DontUseAdaptivity() { return *this; }

protected:
    bool Move(float delta) override;
};

// The local scale. A mirrored object whose target isn't mirrored flips at the start instead of shrinking through 0.
class LocalScaleTA : public TweenAdaptiveEntity<LocalScaleTA> {
public:
    LocalScaleTA& Set(Vector3 scale, float time) {
        SetTarget(scale, time);
        return *this;
    }
    void OnFirstFrameAfterGo() override;

protected:
    bool Move(float delta) override;
};

// Rotates each axis the shorter way. Axes that rotate together share the time: two go twice as fast, three three times.
class LocalRotationTA : public TweenAdaptiveEntity<LocalRotationTA> {
public:
    // Takes degrees.
    LocalRotationTA& Set(Vector3 rotation, float time) {
        SetTarget(rotation, time);
        return *this;
    }
    // Uses the angles as given, without wrapping them.
    LocalRotationTA& NoValidateRotation() {
        m_ValidateRotation = false;
        return *this;
    }

    void Reset() override;
    void OnFirstFrameAfterGo() override;

protected:
    bool Move(float delta) override;

private:
    bool m_ValidateRotation = true;
    Quaternion m_Rotation; // world rotation after the last step, so that a rotating parent has no effect
};

} // namespace library
