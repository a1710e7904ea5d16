#pragma once

#include "engine/drawing/camera.h"
#include "engine/objects/scene_object.h"
#include "layers.h"

namespace game {

// Fits a second camera to the part of the screen in which the main camera shows a rectangle of the world. The second
// camera is disabled while that rectangle is out of view.
class SecondaryCameraFitter : public Component {
public:
    static constexpr int Order = 100; // after everything that moves the main camera

    void SetTransforms(SceneObject& leftBottom, SceneObject& rightTop);
    void Fields(FieldList&) override;

protected:
    // Returns null outside the hospital.
    const Camera* MainCamera() const { return m_MainCamera ? m_MainCamera.Get() : Camera::Main(); }
    // Returns `inView`. A camera that another component has disabled stays disabled.
    bool SetInView(bool inView);

    Ref<SceneObject> m_LeftBottom, m_RightTop;
    Ref<Camera> m_Camera;
    Ref<Camera> m_MainCamera; // optional

private:
    bool m_DisabledCamera = false;
};

// Draws the rectangle itself once more. Objects on a layer that only the second camera draws are thus clipped to it.
class CameraSetResolution final : public SecondaryCameraFitter {
public:
    void LateFrameStep() override;
};

// Shows another place in the rectangle, as a television does. This component's object carries the second camera, and
// shifts it when the screen's edge cuts the rectangle.
class CameraSetViewport final : public SecondaryCameraFitter {
public:
    void CreationStep() override { m_InitialPosition = Host().Position(); }
    void LateFrameStep() override;
    void Fields(FieldList&) override;

private:
    float m_Mul = 1; // times m_Aspect: the shift when all is cut off; equal to m_Size for a picture that stays in place
    float m_Size = 1;   // the second camera's, while nothing is cut off
    float m_Aspect = 1; // likewise
    Vector3 m_InitialPosition;
};

} // namespace game
