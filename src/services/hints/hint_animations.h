#pragma once

#include "engine/maths/vectors.h"
#include "engine/records/data_class.h"
#include "layers.h"
#include "library/values/option.h"

namespace engine {
class Camera;
class SceneObject;
} // namespace engine

namespace services {

using CameraOption = Option<Ref<Camera>>;

// Returns whether a point of the active floor is between the left and right edges of the view.
bool IsInView(const Camera& camera, Vector3 position);

// How a hint's object appears, follows its target and disappears. In JSON: { "$type": "ScalingAnimation" }.
class IHintAnimation : public Data {
public:
    virtual void Animate(SceneObject& hintObject, bool isRight) = 0;
    virtual void Stop(SceneObject& hintObject) = 0;
    // Places the object at the world point `position`. Returns the side that it faces now, true for right.
    virtual bool SetPosition(Vector3 position, SceneObject& hintObject, bool isRight,
                             const CameraOption& cameraOption) = 0;
};

// Grows the hint at its target. Given a camera, it mirrors the hint in the left half of the view.
class ScalingAnimation final : public IHintAnimation {
public:
    float scale = 1;
    float duration = 0.3f; // seconds
    bool mirrored = false; // swaps the sides

    void Animate(SceneObject& hintObject, bool isRight) override;
    void Stop(SceneObject& hintObject) override;
    bool SetPosition(Vector3 position, SceneObject& hintObject, bool isRight,
                     const CameraOption& cameraOption) override;
    RECORD(NoBase, scale, duration, mirrored)
};

// Fades the FadingObjects on the hint's root, which place themselves.
class FadingAnimation final : public IHintAnimation {
public:
    void Animate(SceneObject& hintObject, bool isRight) override;
    void Stop(SceneObject& hintObject) override;
    bool SetPosition(Vector3, SceneObject&, bool isRight, const CameraOption&) override { return isRight; }
};

} // namespace services
