/*
 * Connects the handle of a sound with the controller that plays it. `CreateAudioController` copies
 * the template, gives the copy a shared reference to this element and applies the collected
 * parameters. Later requests are forwarded while `m_Audio` is set. When the controller ends it
 * calls `Forget`, which clears that link and so makes `IsFinished` true.
 */
#include "services/sound/audio_element.h"

#include "engine/objects/world.h"
#include "services/sound/audio_controller.h"

namespace services {

AudioElement::AudioElement(std::string name, Ref<SceneObject> destination, std::vector<AudioParameterPtr> parameters)
    : m_DestinationTransform(destination)
    , m_AudioName(std::move(name))
    , m_Parameters(std::move(parameters)) {
    // Together with the check in `SetParameter`, this lets the other methods dereference each
    // entry without a test.
    std::erase(m_Parameters, nullptr);
}

void AudioElement::CreateAudioController(const AudioController& controllerTemplate) {
    AudioController& controller = World::Copy(controllerTemplate, m_DestinationTransform.Get());
    controller.Host().SetName("Audio_" + m_AudioName);
    m_Audio = &controller;
    // Must come before the parameters, because it finds the sound source that several of them
    // change.
    controller.Begin(shared_from_this(), m_AudioName);
    for (const AudioParameterPtr& parameter : m_Parameters) parameter->Apply(controller);
    m_WasCreated = true;
    StopIfOrphanedLoop();
}

// A loop ends with its destination. If that is already destroyed, nothing else would ever end it.
void AudioElement::StopIfOrphanedLoop() {
    if (m_Audio && m_Audio->IsLoop() && m_DestinationTransform.WasDestroyed()) m_Audio->Stop();
}

void AudioElement::SetParameter(AudioParameterPtr parameter) {
    if (!parameter || IsFinished()) return;
    // Stored even without a controller, so that `CreateAudioController` can apply it later.
    m_Parameters.push_back(parameter);
    if (m_Audio) parameter->Apply(*m_Audio);
    StopIfOrphanedLoop();
}

void AudioElement::Stop() {
    if (m_Audio) m_Audio->Stop();
}

void AudioElement::Pause(bool paused) {
    if (m_Audio) m_Audio->Pause(paused);
}

Ref<AudioController> AudioElement::PrecacheController() {
    Ref<AudioController> controller = m_Audio; // a sound that can't play ends here, and clears the field
    if (controller) controller->Precache();
    return controller;
}

void AudioElement::Forget() {
    m_Audio = nullptr;
    m_DestinationTransform = nullptr;
    m_Parameters.clear();
    m_AudioName.clear();
}

} // namespace services
