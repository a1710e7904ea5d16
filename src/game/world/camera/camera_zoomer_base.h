#pragma once

#include "library/core/advanced_scene_behaviour.h"

namespace game {

class CameraControllBase;

// Decides how much of the world the camera sees. Exactly one sits beside the camera's controller.
class CameraZoomerBase : public AdvancedSceneBehaviour {
public:
    // Notifies the drawers below the camera, whose touch shapes have changed size.
    void OnZooming();

protected:
    CameraControllBase& Controller() const;
    // Sets the camera's size, and scales its object alike so that its children keep their size on the screen.
    void Apply(float size);
    // Moves one frame's step towards the size.
    void Approach(float size);

    float m_PrevOrthoSize = 0; // the size applied last
};

} // namespace game
