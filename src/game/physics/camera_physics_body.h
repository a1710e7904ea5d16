#pragma once

#include "engine/drawing/camera.h"
#include "game/physics/physics_shapes.h"

namespace game {

// Covers what the camera sees, and tells the bodies of animated things when they come into view. Its own object stays at
// the world's origin.
class CameraPhysicsBody final : public PhysicsPolygon {
public:
    void FirstFrameStep() override;
    void EnableStep() override;
    void DisableStep() override;
    void FrameStep() override;
    void ConvertPolygon() override;
    void Fields(FieldList&) override;

private:
    Ref<Camera> m_Camera;
    Vector2 m_Position; // the view's lower left corner when it was last covered
};

// The touch shapes of buttons that move with the camera.
class PhysicsButton final : public PhysicsSingleCircle {
public:
    void CreationStep() override;
    void FirstFrameStep() override;
    void Refresh() override;
    void DestroyStep() override;

private:
    float m_InitialScale = 1, m_InitialRadius = 0.5f;
};

class PhysicsButtonCapsule final : public PhysicsCapsule {
public:
    void FirstFrameStep() override;
    void DestroyStep() override;
};

class PhysicsButtonCollider final : public PhysicsPolygon {
public:
    void EnableStep() override;
    void DisableStep() override;
};

} // namespace game
