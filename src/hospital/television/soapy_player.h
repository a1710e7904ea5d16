#pragma once

#include "engine/motion/particles.h"
#include "hospital/television/tv_game.h"

namespace hospital {

class SoapyGameManager;

enum class SoapyColliderType : int32_t { Wall, Enemy, DeathZone };
ENUM_NAMES(SoapyColliderType, Wall, Enemy, DeathZone)

// Defines what the GroundCollider on its object does to the bubble. An Enemy's parent has a SoapyBlock.
class SoapyCollider final : public AdvancedSceneBehaviour {
public:
    SoapyColliderType GetColliderType() const { return m_ColliderType; }
    void SetColliderType(SoapyColliderType type) { m_ColliderType = type; }
    void Fields(FieldList&) override;

private:
    SoapyColliderType m_ColliderType = SoapyColliderType::Wall;
};

// The soap bubble. It flies along its own up axis, and starts at its parent's origin, in the middle of the field.
class SoapyPlayer final : public AdvancedSceneBehaviour {
public:
    void FrameStep() override;
    // Returns to the middle, spins, pauses, and flies off.
    void Reset();
    void EnableParticles(bool on);
    void SwitchEyes();
    // Reflects `direction` at a surface. The result is a unit vector at least 30 degrees from the horizontal.
    static Vector2 Reflect(Vector2 direction, Vector2 normal);
    void Fields(FieldList&) override;

private:
    enum class State { Flying, WaitForReset, Roulette };

    void Enter(State state);
    void StepWaitForReset();
    void StepRoulette();
    void Fly(float distance);
    bool CheckForCollision(const SceneObject& probe, float length);
    void Bounce(Vector2 direction, Vector2 normal);

    Ref<SoapyGameManager> m_Manager;
    Ref<TVGameSoundManager> m_SoundManager;
    Ref<SceneObject> m_EyesOpen, m_EyesClosed;
    Refs<Particles> m_Particles;               // the trail
    Ref<SceneObject> m_Front, m_Left, m_Right; // each probes along its own up axis
    float m_SpeedY = 0.1f;                     // units of the stage in a sixtieth of a second
    State m_ActiveState = State::Flying;
    float m_StateTime = 0; // seconds
    float m_Spin = 0;      // degrees a frame, at the start of the spin
};

} // namespace hospital
