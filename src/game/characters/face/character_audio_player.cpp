#include "game/characters/face/character_audio_player.h"

#include "engine/maths/random.h"
#include "engine/objects/scene_object.h"

namespace game {

FIELDS(CharacterAudioPlayer, AudioPlayer, m_Sounds)

std::shared_ptr<AudioElement> CharacterAudioPlayer::Play(ExpressionType type, Ref<SceneObject> destination) {
    const std::string key = FormatEnumName(type);
    std::vector<const CustomSound*> matching;
    for (const CustomSound& sound : m_Sounds)
        if (sound.m_SoundEnum == key) matching.push_back(&sound);
    if (matching.empty()) return nullptr;
    int32_t choice = Random::Game().Between(0, static_cast<int32_t>(matching.size()));
    return CreateAudioElement(matching[static_cast<size_t>(choice)]->m_FileName, destination);
}

} // namespace game
