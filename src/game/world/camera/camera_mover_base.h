#pragma once

#include "library/core/advanced_scene_behaviour.h"

namespace game {

class CameraControll;
class CameraFloorer;

// Decides how the camera moves; one at a time stands beside the camera's controller. Points are in the world.
class CameraMoverBase : public AdvancedSceneBehaviour {
public:
    // Fingers that hold nothing drag the camera: told of their middle, and again whenever one joins or leaves.
    virtual void ProcessCameraInputsUp() {}
    virtual void ProcessCameraInputsDown(Vector2 /*position*/) {}
    virtual void ProcessCameraInputsHold(Vector2 /*position*/, float /*zoomdif*/) {}
    virtual void StopCameraInertion() {}
    // A finger drags an object at that point of the view; `ec` is the part of its width that counts as its edge.
    virtual void ProcessDragToEgdes(Vector2 /*v*/, float /*ec*/) {}
    // A world is saved with the camera in the middle of its floor's height, inside its limits.
    virtual void PreSave();
    virtual void PostSave();
    virtual Vector3 GetLocalPosition() const;
    // At most `speed` units nearer to the point; the depth stays.
    virtual void DisplaceCamera(Vector3 to, float speed);

protected:
    CameraControll& Controller() const;
    CameraFloorer& Floorer() const;
    Vector3 m_PreSavePosition;
};

} // namespace game
