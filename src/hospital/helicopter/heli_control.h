#pragma once

#include "game/world/objects/interactable_object.h"
#include "game/world/objects/save_hooks.h"
#include "services/states/state_container.h"

#include <optional>
#include <vector>

namespace engine {
class GroundCollider;
}
namespace library {
class OptiMomentFactorAnimation;
}
namespace game {
class Character;
class CharacterSnapperHolder;
class DoorsWithAnimation;
} // namespace game

namespace hospital {

class HeartMachineHeartMount;
class HeartMachineMouthMount;
class HeliCharge;
class HeliDoors;
class HeliFlyEffect;
class HeliSocketSnapperHolder;

// The rescue helicopter. With a pilot and an empty bed it flies off, and returns with a character from the selection
// bar, who has caught the Orange illness. If it found nobody, it waits on the pad until there is somebody, or until a
// pilot takes the seat anew. A flight isn't saved: after a load, a helicopter with a pilot is away.
class HeliControl final : public InteractableObject, public IPostLoad {
public:
    // Takes off if the pilot is seated and the bed is empty. With `checkDoor`, the glass must be closed as well, and
    // the last flight not have been in vain.
    void TryFlyOut(bool checkDoor);
    // Starts the flight home. Returns false if there is no patient to bring.
    bool TryFlyIn();
    // Starts the flight home, with or without a patient.
    void FlyIn();
    // Closes the helicopter, drops the charger's plug and starts the flight away.
    void FlyOut();
    // Returns the characters in the bar who can catch the illness; those in protective gear only if there are no
    // others.
    static std::vector<Character*> GetAvailableCharacters();
    void ResetFlyOutTimer() { m_FlyOutTimeLeft = m_FlyOutCheckTime; }
    // Lets the helicopter take off again after a flight in vain.
    void PilotSeated();
    void SetGrounded(bool grounded) { m_Grounded = grounded; }

    void ActionDown(Vector3 mousePosition, int index) override;
    void PhysicsStep() override;
    void FrameStep() override;
    void PostLoad() override;
    void Fields(FieldList&) override;

private:
    // Stepped by FrameStep and not a Routine, so that it goes on after the floor was inactive.
    struct Flight {
        float factor, end; // of m_Animation
    };

    void FlyAway();
    void FlyHome();
    void StepFlight();
    void SetAirborne(bool airborne);
    void TakeOnBoard(Character& patient);
    void ConnectMachines(const SceneObject& patient);

    float m_FlyOutCheckTime = 5; // seconds between two attempts to take off
    Ref<HeliFlyEffect> m_Fly;
    Ref<OptiMomentFactorAnimation> m_Animation; // 0 landed, 0.5 away, 1 landed again
    Ref<HeliCharge> m_HeliCharge;
    Ref<HeliDoors> m_GlassDoors;
    Ref<DoorsWithAnimation> m_ChargeDoors;
    Ref<HeliSocketSnapperHolder> m_ChargingSocket;
    Ref<HeartMachineHeartMount> m_HeartMachine;
    Ref<HeartMachineMouthMount> m_BreatheMachine;
    Ref<CharacterSnapperHolder> m_PatientBedSH, m_PilotSeatSH;
    Ref<PhysicsBody> m_InteractionBlockCollider;   // enabled in the air
    Ref<GroundCollider> m_GroundFull, m_GroundCut; // the floor's ground without, and with, a notch for the skids
    std::shared_ptr<StateContainer> m_Container = std::make_shared<StateContainer>();
    float m_FlyOutTimeLeft = 0;
    bool m_Grounded = false;    // true from the end of a flight home to the next take-off
    bool m_FoundNobody = false; // the last flight was in vain
    std::optional<Flight> m_Flight;
};

} // namespace hospital
