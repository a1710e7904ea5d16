/*
 * Draws a sprite as one quad, or as several that uncover it line by line if there is a material.
 * Area() settles size, pivot and flipping for both the bounds and the drawing, while Draw()
 * mirrors the picture through its UVs. Enabling asks the texture to prepare a fitting resolution
 * before the first draw.
 */
#include "engine/drawing/sprite_renderer.h"

#include "engine/objects/component_class.h"
#include "engine/objects/scene_object.h"
#include "engine/records/fields.h"

namespace engine {

static constexpr float TinyStretch = 0.3f;

FIELDS(SpriteRenderer, Renderer, m_Sprite, m_FlipX, m_FlipY, m_Size)

void SpriteRenderer::EnableStep() {
    Renderer::EnableStep();
    if (!m_Sprite) return;
    Vector3 scale = Host().Scale();
    Vector2 size = Area().Size(), own = m_Sprite->Size();
    // The axis that is magnified more decides: at scale 2, an m_Size twice as wide as the sprite
    // gives 4.
    float stretch = std::max(std::abs(scale.x) * size.x / own.x, std::abs(scale.y) * size.y / own.y);
    // An object that is tiny now is most likely about to grow.
    m_Sprite->Prepare(stretch > TinyStretch ? stretch : 1);
}

// Maps `part`, given in 0..1, into `whole`.
static Rect Within(const Rect& whole, const Rect& part) {
    return {whole.x + part.x * whole.width, whole.y + part.y * whole.height, part.width * whole.width,
            part.height * whole.height};
}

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
    if (m_FlipX) {
        // Starts at the opposite edge and runs backwards: x 0.25 and width 0.5 become 0.75 and
        // -0.5.
        uv.x += uv.width;
        uv.width = -uv.width;
    }
    if (m_FlipY) {
        uv.y += uv.height;
        uv.height = -uv.height;
    }
    const Material* material = ShownMaterial();
    if (!material) return list.Quad(m_Sprite->GetTexture(), Area(), uv, m_Color, Host().ToWorld());
    uv.x += material->m_Offset.x;
    uv.y += material->m_Offset.y;
    int lines = std::max(material->m_Lines, 1);
    // With 4 lines and a cutoff of 0.6, this is 2.4: two full lines, then 0.4 of the third. A
    // cutoff of 0 draws nothing.
    float written = Clamp01(material->m_Cutoff) * static_cast<float>(lines);
    for (int line = 0; static_cast<float>(line) < written; line++) {
        // From the left, line after line from the top.
        Rect part{0, 1 - static_cast<float>(line + 1) / static_cast<float>(lines),
                  std::min(written - static_cast<float>(line), 1.0f), 1 / static_cast<float>(lines)};
        // Cutting the area and the UVs by the same part uncovers the picture in place instead of
        // squeezing it.
        list.Quad(m_Sprite->GetTexture(), Within(Area(), part), Within(uv, part), ShownColor(), Host().ToWorld());
    }
}

COMPONENTS(SpriteRenderer)

} // namespace engine
