/*
 * Resolves keys to clips and starts audio elements. On creation, the entries from data go into the
 * base class's dictionary and the catalogues into the map of clip paths. GetAudioClip goes through
 * the base class's GetObject, which asks the dictionary first and falls back to LoadObject with
 * the entry's file name or the key itself.
 */
#include "services/sound/sound_manager.h"

#include "engine/data/resources.h"
#include "engine/objects/component_class.h"
#include "services/sound/audio_controller.h"
#include "services/sound/sound_catalogue.h"

namespace services {

FIELDS(SoundManager, AdvancedSceneBehaviour, m_NullSounds, m_AudioResourceTemplate, m_AudioControllerTemplate)

void SoundManager::AddEntries() {
    Add(m_NullSounds);
    m_ClipPaths = ReadSoundCatalogues();
}

Ref<Object> SoundManager::LoadObject(const std::string& fileName) {
    if (auto path = m_ClipPaths.find(fileName); path != m_ClipPaths.end())
        return Resources::Load<SoundClip>(path->second);
    Ref<SceneObject> found = Resources::LoadTemplate("Audio/" + fileName);
    SoundSource* source = found ? found->Get<SoundSource>() : nullptr;
    return source ? Ref<Object>(source->m_Clip) : nullptr;
}

Ref<SoundClip> SoundManager::GetAudioClip(const std::string& key) {
    // GetObject returns a plain object, so anything that isn't a clip becomes null here.
    return dynamic_cast<SoundClip*>(GetObject(key).Get());
}

std::shared_ptr<AudioElement> SoundManager::CreateAudioElement(const std::string& key, Ref<SceneObject> destination,
                                                               std::vector<AudioParameterPtr> parameters) {
    auto element = std::make_shared<AudioElement>(key, destination, std::move(parameters));
    element->CreateAudioController(*m_AudioControllerTemplate);
    return element;
}

COMPONENTS(SoundManager)

} // namespace services
