#pragma once

#include "game/world/objects/interactable_object.h"
#include "services/sound/audio_player.h"

namespace engine {
class ClipPlayer;
class SpriteRenderer;
} // namespace engine
namespace library {
class OptiTwoStateAnimation;
}

namespace hospital {

// An animal that answers a tap with a sound and particles, and hurries through its idle clip for a moment.
class VivariumInhabitantBase : public InteractableObject {
public:
    void FirstFrameStep() override;
    void DisableStep() override { SetIdleSpeed(m_IdleAnimationSpeed); }
    void ActionDown(Vector3 mousePosition, int index) override;

    virtual void DoInteraction();
    virtual void RunAwayOnInteraction();
    void SetIdleSpeed(float speed);
    void Fields(FieldList&) override;

private:
    Routine RunAway();
    Routine RampIdleSpeed(float from, float to);

    Ref<ClipPlayer> m_IdleAnimation;       // optional
    float m_RunAwaySpeed = 1;              // of the idle clip
    float m_RunAwayDuration = 1;           // seconds at that speed
    Ref<SceneObject> m_ParticlesTransform; // optional
    float m_InteractionCooldown = 3;       // seconds in which further taps are ignored
    AudioPlayer m_InteractionSoundPlayer;
    double m_CooldownTime = 0; // the game time of the last tap that counted
    float m_IdleAnimationSpeed = 1;
};

// Also plays a clip of its own at a tap.
class VivariumInhabitantWithAnimation : public VivariumInhabitantBase {
public:
    void DoInteraction() override;
    void Fields(FieldList&) override;

private:
    Ref<ClipPlayer> m_InteractionAnimation;
};

// Also changes between two poses at a tap.
class VivariumInhabitantTwoStates final : public VivariumInhabitantBase {
public:
    void DoInteraction() override;
    void Fields(FieldList&) override;

private:
    Ref<OptiTwoStateAnimation> m_Animator;
    bool m_On = false;
};

// Also fades to its next colour at a tap, and saves it.
class Chameleon final : public VivariumInhabitantWithAnimation {
public:
    void DisableStep() override;
    void DoInteraction() override;
    bool ApplyState(const StateMicroSaveData& data) override;
    StatePtr GetState() override { return std::make_shared<IntMicroSaveData>(m_CurrentColorIndex); }

    void ApplyColor(Color color);
    // Clamps the index. Returns white if there are no colours.
    Color GetColorFromIndex(int colorIndex) const;
    void Fields(FieldList&) override;

private:
    Routine TweenColor();

    Refs<SpriteRenderer> m_SpriteRenderers;
    float m_ColorDuration = 2; // seconds
    std::vector<Color> m_Colors;
    int32_t m_CurrentColorIndex = 0;
};

} // namespace hospital
