#pragma once

#include "game/world/objects/interactable_object.h"
#include "services/sound/audio_player.h"

namespace game {

// Plays one ambient sound for as long as it exists. The sound's audible distance is the zone.
class AudioZone final : public InteractableObject {
public:
    void FirstFrameStep() override { m_Audio = m_AudioPlayer.Play(&Host()); }
    void Fields(FieldList&) override;

private:
    AudioPlayer m_AudioPlayer;
    std::shared_ptr<AudioElement> m_Audio;
};

// Plays an ambient sound at random intervals.
class MultiAudioZone final : public InteractableObject {
public:
    void FirstFrameStep() override { RestartTimer(); }
    void PhysicsStep() override;
    void Fields(FieldList&) override;

private:
    void RestartTimer();

    AudioPlayer m_AudioPlayer;
    float m_MinTime = 1, m_MaxTime = 10; // seconds between two sounds
    float m_Time = 0;                    // seconds until the next
};

} // namespace game
