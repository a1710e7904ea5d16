#pragma once

#include "game/characters/mounts/fake_hands_trigger.h"

namespace engine {
class ClipPlayer;
class Particles;
} // namespace engine

namespace game {

class CharacterTriggerHand;

// Keeps one hand disinfected for a while: it sparkles, and the character's flag for that hand is on.
class CharacterHandsDisinfect final : public InteractableObject {
public:
    // Starts the time anew.
    void Disinfect();
    void ApplyDisinfection(bool on);

    void FrameStep() override;
    StatePtr GetState() override;
    bool ApplyState(const StateMicroSaveData& data) override;
    void Fields(FieldList&) override;

private:
    Ref<CharacterTriggerHand> m_HandTrigger;
    float m_DisinfectionDuration = 60; // seconds
    Ref<Particles> m_ParticleDisinfection;
    float m_DisinfectionTime = 0; // seconds left
    bool m_IsDisinfected = false;
};

// The look and sound of the hand spray, which pumps while it is held.
class Sanitizer final : public InteractableObject {
public:
    void FirstFrameStep() override;
    void ActionDown(Vector3 mousePosition, int index) override;
    void ActionUp(Vector3 mousePosition) override;
    void Fields(FieldList&) override;

private:
    void Spray(bool on);

    AudioPlayer _soundLoopPlayer;
    Ref<ClipPlayer> _animation;
    Ref<SceneObject> _particlesRootTransform;
};

// The effect of the hand spray: disinfects both hands of every character under it.
class SanitizerFakeMount final : public FakeHandsMount {
public:
    void Refresh() override;
};

} // namespace game
