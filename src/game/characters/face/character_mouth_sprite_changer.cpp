#include "game/characters/face/character_mouth_sprite_changer.h"

#include "engine/drawing/sprite_renderer.h"
#include "engine/objects/operations.h"
#include "game/characters/body/character.h"
#include "game/characters/body/data_character.h"
#include "game/world/objects/object_base.h"

namespace game {

FIELDS(CharacterMouthSpriteChanger, InteractableObject, m_Renderer)
OPERATIONS(CharacterMouthSpriteChanger, InteractableObject, SetMouthSprite)

void CharacterMouthSpriteChanger::SetMouthSprite(int32_t id) {
    if (id == m_LastId) return;
    ObjectBase* root = GetParentObject();
    CharacterBase* character = root ? root->Get<CharacterBase>() : nullptr;
    DataCharacterPrimitive* settings = character ? character->Parameters() : nullptr;
    if (settings && !settings->m_MouthSprites.empty()) {
        id = std::clamp(id, 0, static_cast<int32_t>(settings->m_MouthSprites.size()) - 1);
        m_Renderer->m_Sprite = settings->m_MouthSprites[static_cast<size_t>(id)];
    }
    m_LastId = id;
}

COMPONENTS(CharacterMouthSpriteChanger)

} // namespace game
