#pragma once

#include "game/characters/health/virus_type.h"
#include "game/world/objects/interactable_object.h"
#include "game/world/objects/save_hooks.h"
#include "services/sound/audio_player.h"

namespace engine {
class ClipPlayer;
class Renderer;
} // namespace engine

namespace game {

class CharacterEyes;
class CharacterVirusInfectionManager;

// Counts down a character's protection against one illness, and shows it as a bubble round the head.
class VirusVaccinationShield final : public InteractableObject, public IPostLoad {
public:
    // Starts the countdown anew. The bubble appears after `delay` seconds.
    void Begin(float delay);
    // Plays the sound of a germ bouncing off.
    void Deflect() { m_DeflectSoundPlayer.Play(&Host()); }
    // Ends the protection now.
    void Expire();
    void SetShieldMaterialAlpha(float f);

    void EnableStep() override;
    void PhysicsStep() override;
    void EditedStep() override { m_BlinkThreshold = std::min(m_BlinkThreshold, m_ExpirationTime); }
    StatePtr GetState() override;
    bool ApplyState(const StateMicroSaveData& data) override;
    void PostLoad() override;
    void Fields(FieldList&) override;

private:
    bool IsRunning() const { return m_TimeLeft > 0; }
    Routine Show(float delay);
    void Pulse();
    void ShowTimeLeft();

    Ref<CharacterVirusInfectionManager> m_Manager;
    VirusType m_Type = VirusType::None;
    Ref<SceneObject> m_Visual;        // the bubble
    Refs<Renderer> m_ShieldRenderers; // they pulse before the end
    Refs<SceneObject> m_Fills;        // from nearly over to full; one is shown at a time
    Ref<ClipPlayer> m_Animation;      // the bubble appears; the clip's first pose is the resting one
    float m_ExpirationTime = 240;     // seconds
    float m_BlinkThreshold = 0.5f;    // seconds before the end at which the first fade is complete
    float m_PulseInterval = 1;        // seconds of one fade
    AudioPlayer m_SparklesSoundPlayer, m_DeflectSoundPlayer;

    bool m_PulseFadeIn = false;
    float m_PulseCountdown = 0; // seconds until the pulse turns round
    float m_TimeLeft = 0;       // seconds
    int32_t m_CurrFillIndex = -1;
};

// Attaches its object to the face, so that the bubbles follow the head.
class ShieldPositionUpdater final : public Component {
public:
    void CreationStep() override;
    void Fields(FieldList&) override;

private:
    Ref<CharacterEyes> _characterEyes;
};

} // namespace game
