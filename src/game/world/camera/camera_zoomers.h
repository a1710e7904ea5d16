#pragma once

#include "game/world/camera/camera_zoomer_base.h"
#include "game/world/camera/zoomer_entities.h"

namespace game {

// Zooms out as far as the regions on its object and below it ask for at the camera's position.
class CameraZoomer : public CameraZoomerBase {
public:
    void CreationStep() override;
    void FrameStep() override { UpdateOrthoByPosition(); }
    // Returns the initial size plus the largest factor of any region. A region can't zoom in.
    float GetOrthoSize(Vector2 p) const;
    void UpdateOrthoByPosition();

protected:
    float SizeAtCamera() const;

private:
    Refs<ZoomerEntityBase> m_Zooms; // collected once
};

// Returns gradually to the size that the regions ask for, then replaces itself by a CameraZoomer.
class CameraZoomerOut final : public CameraZoomer {
public:
    void FrameStep() override;
};

// Moves gradually to a fixed size, after a delay.
class CameraZoomerIn final : public CameraZoomerBase {
public:
    void CreationStep() override;
    void FrameStep() override;
    void SetZoom(float z) { m_Zoom = z; }
    void SetDelay(float d) { m_Delay = d; }
    void Fields(FieldList&) override;

private:
    float m_Delay = 0; // seconds
    float m_Zoom = 5;  // the camera's size at the end
};

} // namespace game
