#pragma once

#include "game/world/objects/interactable_object.h"

#include <limits>

namespace engine {
class SpriteRenderer;
}

namespace game {

// Shows one of the character's own m_MouthSprites, so that all characters can share their face clips.
class CharacterMouthSpriteChanger final : public InteractableObject {
public:
    // Called by clip events. Clamps `id` to the list.
    void SetMouthSprite(int32_t id);
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;

private:
    Ref<SpriteRenderer> m_Renderer;
    int32_t m_LastId = std::numeric_limits<int32_t>::min();
};

} // namespace game
