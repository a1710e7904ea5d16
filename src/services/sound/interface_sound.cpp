#include "services/sound/interface_sound.h"

#include "services/sound/sound_manager.h"

namespace services {

void PlayInterfaceSound(const std::string& key, const Ref<SceneObject>& at) {
    if (SoundManager::Instance)
        SoundManager::Instance->CreateAudioElement(key, at, {std::make_shared<Audio_Gui>(1.0f)});
}

} // namespace services
