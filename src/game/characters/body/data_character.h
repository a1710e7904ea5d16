#pragma once

#include "game/characters/face/character_audio_player.h"
#include "game/world/objects/interactable_object.h"

namespace engine {
class Sprite;
}

namespace game {

// The settings of anything that has a voice.
class DataCharacterBase : public DataObject {
public:
    CharacterAudioPlayer m_AudioPlayer;
    void Fields(FieldList&) override;
};

// The settings of anything that has a face.
class DataCharacterPrimitive : public DataCharacterBase {
public:
    Refs<Sprite> m_MouthSprites; // by the index that face clips pass to CharacterMouthSpriteChanger
    void Fields(FieldList&) override;
};

// The settings of a person.
class DataCharacterHuman final : public DataCharacterPrimitive {
public:
    Color m_BodyColor; // multiplies the skin's pictures, which are drawn white
    void Fields(FieldList&) override;
};

} // namespace game
