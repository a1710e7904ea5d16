/*
 * Turns a pixel area of a texture into a world size, UVs from 0 to 1, and a quad placed around the
 * pivot.
 */
#include "engine/drawing/sprite.h"

namespace engine {

Sprite::Sprite(std::shared_ptr<Texture> texture, const Rect& area, Vector2 pivot, float pixelsPerUnit)
    : Sprite(*texture, area, pivot, pixelsPerUnit) {
    m_Kept = std::move(texture);
}

Sprite::Sprite(Texture& texture, const Rect& area, Vector2 pivot, float pixelsPerUnit)
    : m_Texture(&texture)
    , m_Area(area)
    , m_Pivot(pivot)
    , m_Size(area.Size() / pixelsPerUnit) {}

Rect Sprite::Uv() const {
    if (!m_Texture) return {0, 0, 1, 1};
    Vector2 whole = m_Texture->Size();
    return {m_Area.x / whole.x, m_Area.y / whole.y, m_Area.width / whole.x, m_Area.height / whole.y};
}

void Sprite::Prepare(float stretch, bool repeats) const {
    if (m_Texture) m_Texture->Prepare(stretch, repeats);
}

Sprite::Shape Sprite::GetShape() const {
    Rect uv = Uv(), area{-m_Pivot.x * m_Size.x, -m_Pivot.y * m_Size.y, m_Size.x, m_Size.y};
    // The order is lower left, lower right, upper left, upper right, so vertices and UVs match by
    // index and the two triangles share the edge from 1 to 2.
    auto corners = [](const Rect& r) {
        return std::vector<Vector2>{r.Min(), {r.Max().x, r.y}, {r.x, r.Max().y}, r.Max()};
    };
    return {corners(area), corners(uv), {0, 1, 2, 2, 1, 3}};
}

} // namespace engine
