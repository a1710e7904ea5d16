#pragma once

#include "library/core/advanced_scene_behaviour.h"

namespace game {

class CameraControll;
class CameraFloorer;

// Moves the camera; the camera controller's object has one mover at a time. Points are in world space.
class CameraMoverBase : public AdvancedSceneBehaviour {
public:
    // Called with the centre of the fingers that hold nothing; Up and Down are called again when one joins or leaves.
    virtual void ProcessCameraInputsUp() {}
    virtual void ProcessCameraInputsDown(Vector2 /*position*/) {}
    virtual void ProcessCameraInputsHold(Vector2 /*position*/, float /*zoomdif*/) {}
    virtual void StopCameraInertion() {}
    // Called while an object is dragged at view point `v`; `ec` is the fraction of the width that counts as the edge.
    virtual void ProcessDragToEgdes(Vector2 /*v*/, float /*ec*/) {}
    // Centres the camera vertically on its floor, inside its limits, before a world is saved.
    virtual void PreSave();
    virtual void PostSave();
    virtual Vector3 GetLocalPosition() const;
    // Moves at most `speed` units towards the point; the depth is unchanged.
    virtual void DisplaceCamera(Vector3 to, float speed);

protected:
    CameraControll& Controller() const;
    CameraFloorer& Floorer() const;
    Vector3 m_PreSavePosition;
};

} // namespace game
