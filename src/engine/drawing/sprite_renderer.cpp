#include "engine/drawing/sprite_renderer.h"

#include "engine/data/fields.h"
#include "engine/objects/scene_object.h"

namespace engine {

FIELDS(SpriteRenderer, Renderer, m_Sprite, m_FlipX, m_FlipY, m_Size)

Rect SpriteRenderer::Area() const {
    if (!m_Sprite) return {};
    Vector2 size = m_Size == Vector2() ? m_Sprite->Size() : m_Size, pivot = m_Sprite->Pivot();
    // Flipping keeps the pivot where it is.
    float left = m_FlipX ? 1 - pivot.x : pivot.x, below = m_FlipY ? 1 - pivot.y : pivot.y;
    return {-left * size.x, -below * size.y, size.x, size.y};
}

Bounds SpriteRenderer::WorldBounds() const { return Around(Area(), Host().ToWorld()); }

void SpriteRenderer::Draw(DrawList& list) const {
    if (!m_Sprite || !m_Sprite->GetTexture()) return;
    Rect uv = m_Sprite->Uv();
    if (m_FlipX) uv.x += uv.width, uv.width = -uv.width;
    if (m_FlipY) uv.y += uv.height, uv.height = -uv.height;
    list.Quad(m_Sprite->GetTexture(), Area(), uv, m_Color, Host().ToWorld());
}

} // namespace engine
