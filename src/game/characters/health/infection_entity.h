#pragma once

#include "game/world/objects/behaviour_model_base.h"
#include "services/sound/audio_player.h"

namespace engine {
class ClipPlayer;
}
namespace library {
class OptiTwoStateAnimation;
}

namespace game {

class InfectionHub;
class InfectionHubLandingSpot;

// Marks a germ's body for VirusInfectionCleanerTool.
class VirusInfectionMarker final : public Component {};

// The motion of a germ. It wanders inside its hub's body, in world space, so it trails behind a character that is
// carried. Its flights are the placement models of infection_flights.h.
class InfectionEntity : public BehaviourModelBase {
public:
    InfectionEntity();

    // Takes the nearest InfectionHub above it, if any, and that hub's body.
    void RefreshHubAndBody();
    // Starts wandering in `body`, from where it is.
    void SetBody(PhysicsBody& body);
    // Occupies the spot, until LeaveLandingSpot.
    void SetLocalLandingPosition(InfectionHubLandingSpot& spot);
    void LeaveLandingSpot();
    Vector3 GetLocalLandingPosition() const { return m_LandingPosition; }
    void StopMoving(bool stopped) { m_Stopped = stopped; }
    void CanBeCleaned(bool can) { m_CanBeCleaned = can; }

    void FirstFrameStep() override;
    void FrameStep() override;
    void LateFrameStep() override;
    void Fields(FieldList&) override;

protected:
    Ref<InfectionHub> m_Hub;    // null in flight and on a wall
    bool m_CanBeCleaned = true; // false during a flight to a character

private:
    bool IsWandering() const;
    void PickNextPosition();

    // Lengths are per drawn frame.
    float m_Speed = 0.01f;
    float m_InertionV = 0.1f;               // the weight of the inertia
    float m_InertionNormalization = 0.02f;  // its length
    int32_t m_IterationsChangeTime = 120;   // frames until it gives up a target
    float m_SpeedDistance = 0.3f;           // it hurries when the target is farther than this
    float m_SpeedDistanceLimitation = 2.1f; // more excess distance than this adds no speed
    float m_Damping = 0.25f;                // the share by which the shown position follows the simulated one

    int32_t m_Time = 0;                   // frames left for this target
    Vector2 m_Position, m_Inertion;       // simulated
    Vector2 m_OPosition, m_PrevOPosition; // shown, in this frame and the last
    Vector2 m_NextPosition;               // the target, as an offset from the body
    Vector3 m_LandingPosition;
    Ref<InfectionHubLandingSpot> m_LandingSpot;
    Ref<PhysicsBody> m_Body;
    bool m_Stopped = false;
};

// A germ: it appears, can be sprayed away, expires on a wall, and fades before it is destroyed.
class InfectionEntityWithAnimation final : public InfectionEntity {
public:
    bool IsAlive() const { return m_Life > 0; }
    // Takes one hit from a cleaning tool, whatever `value` is. The hub replaces a germ that dies of it.
    void Clean(float value);
    // Fades the germ out and then destroys it.
    void Cleaned();
    void PlayFlashAnimation(bool withSound);
    void PostCreate() { m_TimeLeft = m_ExpirationTime; }

    void CreationStep() override { PostCreate(); }
    void FirstFrameStep() override;
    void PhysicsStep() override;
    void PreSave() override;
    StatePtr GetState() override;
    bool ApplyState(const StateMicroSaveData& data) override;
    void Fields(FieldList&) override;

private:
    Ref<OptiTwoStateAnimation> m_Animator; // on: visible
    Ref<ClipPlayer> m_FlashAnimation;
    float m_ExpirationTime = 300; // seconds; only time outside a hub counts
    AudioPlayer m_SnapSoundPlayer;
    float m_Life = 1; // hits left
    float m_TimeLeft = 0;
    bool m_Fading = false;
};

} // namespace game
