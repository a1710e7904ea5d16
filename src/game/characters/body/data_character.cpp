#include "game/characters/body/data_character.h"

#include "engine/drawing/sprite.h"

namespace game {

FIELDS(DataCharacterBase, DataObject, m_AudioPlayer)
FIELDS(DataCharacterPrimitive, DataCharacterBase, m_MouthSprites)
FIELDS(DataCharacterHuman, DataCharacterPrimitive, m_BodyColor)

RECORDS(DataCharacterBase, DataCharacterPrimitive, DataCharacterHuman)

} // namespace game
