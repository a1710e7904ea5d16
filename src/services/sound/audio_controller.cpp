/*
 * Runs one sound from request to removal. `Begin` links it to its handle, the setters configure
 * it, and `FrameStep` waits out the delay, loads the clip and then advances the fades. The
 * source's volume is the product of the stop and pause fade and the three layers. When playback is
 * over, a stop has faded out or the clip can't be loaded, `End` releases the handle and destroys
 * the object.
 */
#include "services/sound/audio_controller.h"

#include "engine/objects/component_class.h"
#include "engine/objects/world.h"
#include "services/sound/audio_element.h"
#include "services/sound/sound_manager.h"

namespace services {

AudioController::AudioController()
    : m_DistanceMethod(AudioDistanceMethods::Distance_OnDistance_AudioMethod) {}

void AudioController::Begin(std::shared_ptr<AudioElement> parent, std::string name) {
    // Sharing ownership keeps the handle alive while the sound exists, even if the requester drops
    // it. `LeaveParent` gives it up.
    m_Parent = std::move(parent);
    m_AudioName = std::move(name);
    m_OffFrame = Time::Frame();
    m_Source = Host().Get<SoundSource>();
    if (m_Source) m_Source->m_Clip = nullptr;
}

// Restarts a loop when its object is reactivated. Any other sound would come late, unless it is paused. A fade-out
// doesn't advance while inactive, so it is completed here.
void AudioController::EnableStep() {
    // The frame of the request and the next one are still on time: a sound requested in frame 10
    // is late from frame 12.
    const bool isLate = m_Source && Time::Frame() > m_OffFrame + 1;
    if (m_Stoping || (isLate && !IsLoop() && !m_Pausing)) return End();
    if (m_Pausing) m_PauseStopVolumeMover.SetInitial(0);
    UpdateVolume();
    if (m_Clip && IsLoop()) m_Source->Play();
}

void AudioController::FrameStep() {
    if (!m_Clip) {
        if (m_Delay > 0) {
            m_Delay -= Time::Delta();
            return;
        }
        // A paused sound isn't loaded until it is resumed. If `LoadClip` fails, it has already
        // called `End`, so nothing below may run.
        if (m_Stoping || m_Pausing || !LoadClip()) return;
    }
    m_PauseStopVolumeMover.Move(Time::Delta());
    if (m_Stoping && m_PauseStopVolumeMover.GetInt() == 0) return End();
    // The object may move, so the distance layer gets a new target each frame and fades towards
    // it.
    if (m_DistanceMethod) Mover(AudioVolumeType::Distance).Set(DistanceFactor());
    for (AudioIntervalMover& mover : m_VolumeMovers) mover.Move(Time::Delta());
    UpdateVolume();
    if (!m_Source->IsPlaying() && !m_Pausing) End();
}

bool AudioController::LoadClip() {
    m_Clip = SoundManager::Instance ? SoundManager::Instance->GetAudioClip(m_AudioName) : nullptr;
    if (!m_Clip || !m_Source) {
        End();
        return false;
    }
    m_Source->m_Clip = m_Clip;
    // Loops fade in from silence; other sounds start at full level, so that their beginning is
    // heard.
    m_PauseStopVolumeMover.SetInitial(IsLoop() ? 0.0f : 1.0f);
    m_PauseStopVolumeMover.Set(1);
    // Levels set before loading apply at once: a volume of 0.4 starts at 0.4 rather than fading
    // down from 1.
    for (AudioIntervalMover& mover : m_VolumeMovers) mover.SetInitial(mover.GetTarget());
    Mover(AudioVolumeType::Distance).SetInitial(DistanceFactor());
    UpdateVolume();
    m_Source->Play();
    return true;
}

void AudioController::Precache() {
    if (!m_Clip && !m_Stoping && !m_Pausing) LoadClip();
}

void AudioController::Stop() {
    m_Stoping = true;
    m_PauseStopVolumeMover.Set(0);
    // Without a clip, or while inactive, no frame step would advance the fade, so waiting for it
    // would never end the sound.
    if (m_PauseStopVolumeMover.GetInt() == 0 || !m_Clip || !ActiveAndEnabled()) End();
}

void AudioController::Pause(bool paused) {
    if (m_Stoping) return;
    m_Pausing = paused;
    float level = paused ? 0.0f : 1.0f;
    if (m_Clip)
        m_PauseStopVolumeMover.Set(level);
    else
        m_PauseStopVolumeMover.SetInitial(level);
}

void AudioController::SetVolume(float level, AudioVolumeType layer) {
    Mover(layer).Set(level);
    UpdateVolume();
}

void AudioController::SetPitch(float pitch) {
    if (m_Source) m_Source->m_Pitch = std::max(0.0f, pitch);
}

void AudioController::SetLoop(bool loop) {
    if (m_Source) m_Source->m_Loop = loop;
}

void AudioController::SetGui(bool gui) {
    m_NoDistance = gui;
    if (m_Source) m_Source->m_Placement = gui ? 0.0f : 1.0f;
}

void AudioController::SetDistancePrm(float distance) {
    m_DistancePrm = distance;
    SetDistanceLayer();
}

void AudioController::SetDistanceMethod(AudioControllerDistanceMethod method) {
    m_DistanceMethod = std::move(method);
    SetDistanceLayer();
}

void AudioController::SetDistanceLayer() {
    // A new method or distance takes effect without a fade, unlike the changes that `FrameStep`
    // follows.
    Mover(AudioVolumeType::Distance).SetInitial(DistanceFactor());
    UpdateVolume();
}

void AudioController::SetVolumeInterpolationTime(float seconds, AudioVolumeType layer) {
    Mover(layer).SetTime(seconds);
}

float AudioController::DistanceFactor() const {
    return !m_DistanceMethod || m_NoDistance ? 1 : m_DistanceMethod(Host().Position(), m_DistancePrm);
}

void AudioController::UpdateVolume() {
    if (!m_Source) return;
    m_Source->m_Volume = m_PauseStopVolumeMover.Get();
    for (const AudioIntervalMover& mover : m_VolumeMovers) m_Source->m_Volume *= mover.Get();
}

// Detaches the sound immediately; the object itself lasts until the end of the frame.
void AudioController::End() {
    LeaveParent();
    if (m_Source) m_Source->Stop();
    m_Source = nullptr;
    m_Clip = nullptr;
    SetEnabled(false);
    World::Destroy(&Host());
}

void AudioController::LeaveParent() {
    // `m_Parent` is emptied before the call, so the second call, from `DestroyStep` after `End`,
    // does nothing.
    if (auto parent = std::exchange(m_Parent, {})) parent->Forget();
}

COMPONENTS(AudioController)

} // namespace services
