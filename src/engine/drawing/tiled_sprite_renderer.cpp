#include "engine/drawing/tiled_sprite_renderer.h"

#include "engine/objects/scene_object.h"
#include "engine/records/fields.h"

namespace engine {

FIELDS(TiledSpriteRenderer, Renderer, m_Sprite, m_Width)

void TiledSpriteRenderer::EnableStep() {
    Renderer::EnableStep();
    if (m_Sprite) m_Sprite->Prepare(1, true);
}

Rect TiledSpriteRenderer::Area() const {
    if (!m_Sprite) return {};
    float height = m_Sprite->Size().y;
    return {-m_Width / 2, -m_Sprite->Pivot().y * height, m_Width, height};
}

Bounds TiledSpriteRenderer::WorldBounds() const { return Around(Area(), Host().ToWorld()); }

void TiledSpriteRenderer::Draw(DrawList& list) const {
    Texture* texture = m_Sprite ? m_Sprite->GetTexture() : nullptr;
    if (!texture) return;
    // A repeating texture also wraps vertically: without this margin its bottom row would bleed into its top edge.
    float margin = 1 / texture->Size().y;
    Rect uv{0, margin, m_Width / m_Sprite->Size().x, 1 - 2 * margin};
    list.Quad(texture, Area(), uv, ShownColor(), Host().ToWorld());
}

COMPONENTS(TiledSpriteRenderer)

} // namespace engine
