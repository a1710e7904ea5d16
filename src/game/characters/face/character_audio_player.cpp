#include "game/characters/face/character_audio_player.h"

#include "engine/objects/scene_object.h"
#include "library/core/random_picks.h"

namespace game {

FIELDS(CharacterAudioPlayer, AudioPlayer, m_Sounds)

std::shared_ptr<AudioElement> CharacterAudioPlayer::Play(ExpressionType type, Ref<SceneObject> destination) {
    const std::string key = FormatEnumName(type);
    std::vector<const CustomSound*> matching;
    for (const CustomSound& sound : m_Sounds)
        if (sound.m_SoundEnum == key) matching.push_back(&sound);
    if (matching.empty()) return nullptr;
    return CreateAudioElement(RandomItem(matching)->m_FileName, destination);
}

} // namespace game
