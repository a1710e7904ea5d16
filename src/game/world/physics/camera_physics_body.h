#pragma once

#include "engine/drawing/camera.h"
#include "game/world/physics/physics_shapes.h"

namespace game {

// Covers what the camera sees, and notifies the bodies of animated objects when they come into view. Its own object
// stays at the world's origin.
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
    Vector2 m_Position; // the view's lower left corner at the last refresh
};

} // namespace game
