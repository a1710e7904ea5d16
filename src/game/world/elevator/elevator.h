#pragma once

#include "game/world/objects/interactable_object.h"
#include "game/world/objects/save_hooks.h"
#include "services/sound/audio_player.h"

#include <vector>

namespace game {

// Follows the camera from floor to floor.
class ElevatorBase : public InteractableObject, public IDispose {
public:
    void FirstFrameStep() override;
    void EnableStep() override { MoveToFloor(m_Floor, true); }
    void DestroyStep() override { Dispose(); }
    void Dispose() override;
    virtual void MoveToFloor(int floor, bool /*silent*/) { m_Floor = floor; }
    void Fields(FieldList&) override;

protected:
    int m_Floor = 0; // the last floor that it was sent to
};

// A cabin that rides in its shaft and carries the objects in it.
class Elevator final : public ElevatorBase {
public:
    void FirstFrameStep() override;
    void MoveToFloor(int floor, bool silent) override;
    // Returns true until the cabin has arrived at the floor that it was sent to.
    bool IsRiding() const { return m_IsRiding; }
    void PositionChanged();
    void PositioningFinished(int nextFloor, bool silent);
    void Fields(FieldList&) override;

private:
    Routine Ride(int floor, Vector3 target); // in the cabin's own space
    bool StopsAt(int floor) const;

    std::vector<float> m_ElevatorFloorPosition; // by floor, the cabin's local y; below -500 it doesn't stop there
    Ref<SceneObject> m_Transform;               // the cabin
    AudioPlayer m_LoopSoundPlayer, m_EndSoundPlayer, m_StartSoundPlayer;
    float m_MoveWait = 0.7f; // seconds
    float m_MoveSpeed = 4;   // units a second
    bool m_IsRiding = false;
};

} // namespace game
