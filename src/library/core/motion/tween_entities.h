#pragma once

#include "engine/maths/rotation.h"
#include "library/core/motion/tween_adaptive.h"

// What a `TweenAdaptive` can move of its object. `Set` gives the target and the time to get there in seconds.
namespace library {

class LocalPositionTA : public TweenAdaptiveEntity<LocalPositionTA> {
public:
    LocalPositionTA& Set(Vector3 position, float time) { return SetTarget(position, time), *this; }
    // Says that the motion follows its schedule, as every one does.
    LocalPositionTA& DontUseAdaptivity() { return *this; }

protected:
    bool Move(float delta) override;
};

// The place in the world, whatever the parent does.
class PositionTA : public TweenAdaptiveEntity<PositionTA> {
public:
    PositionTA& Set(Vector3 position, float time) { return SetTarget(position, time), *this; }
    PositionTA& DontUseAdaptivity() { return *this; }

protected:
    bool Move(float delta) override;
};

// A mirrored object flips at the start where its target isn't mirrored, in place of shrinking through nothing.
class LocalScaleTA : public TweenAdaptiveEntity<LocalScaleTA> {
public:
    LocalScaleTA& Set(Vector3 scale, float time) { return SetTarget(scale, time), *this; }
    void OnFirstFrameAfterGo() override;

protected:
    bool Move(float delta) override;
};

// Turns each axis the shorter way. Axes that turn together share the time: two turn twice as fast, three three times.
class LocalRotationTA : public TweenAdaptiveEntity<LocalRotationTA> {
public:
    // In degrees.
    LocalRotationTA& Set(Vector3 rotation, float time) { return SetTarget(rotation, time), *this; }
    // Takes angles as they are, not within one turn.
    LocalRotationTA& NoValidateRotation() { return m_ValidateRotation = false, *this; }

    void Reset() override;
    void OnFirstFrameAfterGo() override;

protected:
    bool Move(float delta) override;

private:
    bool m_ValidateRotation = true;
    Quaternion
        m_Rotation; // in the world, as the last step left it: a parent that turns meanwhile doesn't take it along
};

} // namespace library
