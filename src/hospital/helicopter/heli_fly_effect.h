#pragma once

#include "engine/maths/shapes.h"
#include "game/world/objects/interactable_object.h"
#include "services/sound/audio_player.h"

namespace library {
class OptiMomentFactorAnimation;
}

namespace hospital {

// Runs a rotor's clip round and round.
class HeliRotor final : public InteractableObject {
public:
    void SetSpeed(float speed) { m_Speed = speed; }
    void PhysicsStep() override;
    void Fields(FieldList&) override;

private:
    Ref<OptiMomentFactorAnimation> m_AnimationCtrl;
    float m_SpeedMultiplier = 1;
    float m_Speed = 0; // passes of the clip per second, before the multiplier
};

// The helicopter's engine: its rotors, its sounds, and the dust that it raises near the ground.
class HeliFlyEffect final : public InteractableObject {
public:
    void StateOn() { SetOn(true); }
    void StateOff() { SetOn(false); }
    void FirstFrameStep() override;
    void PhysicsStep() override;
    void Fields(FieldList&) override;

private:
    void SetOn(bool on);
    void PauseLoopsUnlessOn();
    void FadeDust();

    Refs<HeliRotor> m_Rotors;
    float m_GroundParticleHeightDistanceMax = 5;       // the height at which no dust is left
    float m_SpeedMax = 2;                              // the engine's speed in flight
    float m_SpeedChangeRate = 0.2f;                    // per second
    Ref<SceneObject> m_GroundParticlesTransform;       // stays on the ground
    Ref<SceneObject> m_GroundParticlesAnalogTransform; // the same point on the helicopter
    Color m_GroundParticleColorMin, m_GroundParticleColorMax;
    AudioPlayer m_StartSoundPlayer, m_StopSoundPlayer, m_LoopSoundPlayer, m_WindSoundPlayer;
    Ref<SceneObject> m_AudioRoot; // of the two loops
    float m_TargetEngineSpeed = 0, m_CurrentEngineSpeed = 0;
    bool m_On = false;
};

} // namespace hospital
