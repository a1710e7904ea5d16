#pragma once

#include "engine/basics/ref.h"
#include "services/sound/audio_parameters.h"

#include <memory>
#include <string>
#include <vector>

namespace services {

// A handle to one requested sound. It outlives the playback, and then reports that it is finished.
class AudioElement : public std::enable_shared_from_this<AudioElement> {
public:
    AudioElement(std::string name, Ref<SceneObject> destination, std::vector<AudioParameterPtr> parameters);

    void SetParameter(AudioParameterPtr parameter);
    void Stop();
    void Pause(bool paused);
    bool IsFinished() const { return m_WasCreated && !m_Audio; }
    // Loads the clip now rather than when it is first heard. If the sound can't play, the returned controller reports a
    // length of 0; it is destroyed at the end of the frame. Returns null if the sound has ended.
    Ref<AudioController> PrecacheController();

    const std::string& GetAudioName() const { return m_AudioName; }
    Ref<AudioController> GetController() const { return m_Audio; }
    // Returns the parameters of exactly that type.
    template <class P>
    std::vector<std::shared_ptr<const P>> GetParameters() const {
        std::vector<std::shared_ptr<const P>> found;
        for (const AudioParameterPtr& parameter : m_Parameters)
            if (const auto& one = *parameter; typeid(one) == typeid(P))
                found.push_back(std::static_pointer_cast<const P>(parameter));
        return found;
    }

    // Starts playback, from a copy of the template. Called by `SoundManager`.
    void CreateAudioController(const AudioController& controllerTemplate);
    // Called by the controller when it ends.
    void Forget();

private:
    void StopIfOrphanedLoop();

    bool m_WasCreated = false;
    Ref<AudioController> m_Audio;
    Ref<SceneObject> m_DestinationTransform;
    std::string m_AudioName;
    std::vector<AudioParameterPtr> m_Parameters;
};

} // namespace services
