/*
 * Both functions end in one helper, which hands the sound manager the key, the object and two
 * parameters; only clicks vary the pitch.
 */
#include "services/sound/interface_sound.h"

#include "engine/maths/random.h"
#include "services/sound/sound_manager.h"

namespace services {

static void Play(const std::string& key, const Ref<SceneObject>& at, float pitch) {
    if (SoundManager::Instance)
        SoundManager::Instance->CreateAudioElement(
            key, at, {std::make_shared<Audio_Gui>(1.0f), std::make_shared<Audio_Pitch>(pitch)});
}

void PlayInterfaceSound(const std::string& key, const Ref<SceneObject>& at) { Play(key, at, 1); }

void PlayClick(const Ref<SceneObject>& at, const std::string& key) {
    // Static, so that successive clicks draw successive numbers from one generator instead of each
    // starting a new one.
    static Random random = Random::Independent(); // what is pressed doesn't change the game's own random numbers
    Play(key, at, random.Between(0.95f, 1.05f));
}

} // namespace services
