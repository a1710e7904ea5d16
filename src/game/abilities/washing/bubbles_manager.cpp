#include "game/abilities/washing/bubbles_manager.h"

#include "engine/drawing/sprite.h"
#include "library/core/random.h"
#include "library/core/random_picks.h"

namespace game {

FIELDS(PutosManagerEntity, Component, m_Type, m_Emotion, m_Sprites, m_MinScale, m_MaxScale)

Ref<Sprite> BubblesManager::GetSprite(PutosSpriteType t, int32_t texture) const {
    PutosManagerEntity* entity = FindEntity(t, texture);
    if (!entity) return nullptr;
    return RandomItem(entity->m_Sprites);
}

float BubblesManager::GetScale(PutosSpriteType t, int32_t texture) const {
    PutosManagerEntity* entity = FindEntity(t, texture);
    return entity ? Misc::Random(entity->m_MinScale, entity->m_MaxScale) : 1;
}

ExpressionType BubblesManager::GetEmotion(PutosSpriteType t) const {
    ExpressionType emotion{};
    RunChilds<PutosManagerEntity>([&](PutosManagerEntity& entity) {
        if (entity.m_Type == t) emotion = entity.m_Emotion;
    });
    return emotion;
}

int32_t BubblesManager::TextureId(const Ref<Sprite>& sprite) {
    return sprite && sprite->GetTexture() ? sprite->GetTexture()->HashCode() : 0;
}

PutosManagerEntity* BubblesManager::FindEntity(PutosSpriteType t, int32_t texture) const {
    PutosManagerEntity* found = nullptr;
    RunChilds<PutosManagerEntity>([&](PutosManagerEntity& entity) {
        if (entity.m_Type == t && !entity.m_Sprites.empty() && TextureId(entity.m_Sprites[0]) == texture)
            found = &entity;
    });
    return found;
}

COMPONENTS(PutosManagerEntity, BubblesManager)

} // namespace game
