#pragma once

#include "game/abilities/actions/double_tap.h"
#include "game/world/objects/interactable_object.h"
#include "services/sound/audio_player.h"

namespace engine {
class Particles;
}

namespace game {

class LiquidContainer;

// A tap: a touch opens and closes it. It fills the containers that are held against its DynamicInteraction body, and
// those that stand where its Others body is, at the foot of the stream.
// Only an open tap is saved, so a template must leave it closed.
class WaterStream : public InteractableObject {
public:
    void EnableStep() override { SetPouring(m_IsOpen, true); }
    void FirstFrameStep() override;
    void ActionDown(Vector3 mousePosition, int index) override;
    bool KeepsFinger() const override { return true; } // a child may turn the handle
    void ColliderEnters(PhysicsBody& other, PhysicsBody& ownCollider) override;
    void ColliderExits(PhysicsBody& other, PhysicsBody& ownCollider) override;
    bool ApplyState(const StateMicroSaveData& data) override;
    StatePtr GetState() override;

    virtual void TogglePouring();
    // Starts or stops the stream, its sound and the filling. `silent` is for subclasses.
    virtual void SetPouring(bool value, bool silent);
    // Stops the filling, and starts it again if the tap is open.
    void StartFillIfNeeded();
    // Adds `amount` to each container that takes from a tap and has room.
    static void FillAll(Refs<LiquidContainer>& containers, int amount, Color color);
    bool IsOpen() const { return m_IsOpen; }
    void Fields(FieldList&) override;

protected:
    virtual Routine FillLiquidContainerMethod();
    Refs<LiquidContainer> FindContainers();

    AudioPlayer m_LoopSoundPlayer;
    Ref<SceneObject> m_LiquidStream;    // active only while the tap is open
    Ref<Particles> m_Flow;              // their start colour is the water's
    Refs<LiquidContainer> m_Containers; // held against the stream
    bool m_IsOpen = false;

private:
    DoubleTap m_DoubleTap;
};

} // namespace game
