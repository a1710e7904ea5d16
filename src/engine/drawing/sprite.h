#pragma once

#include "engine/basics/ref.h"
#include "engine/drawing/texture.h"

#include <memory>

namespace engine {

// A picture with a size in the world. Sprites in `content/pictures` are loaded by path, such as "things/ball". Their
// pivot is the centre, or the SVG's origin if its viewBox starts at non-zero x and y. Parts drawn around a common
// origin thus line up at one position, even if the origin lies outside them.
class Sprite final : public Asset {
public:
    // At the usual scale, 72 pixels of a picture fill one unit of the world.
    static constexpr float PixelsPerUnit = 72;

    // `area` is the part of the texture that shows, in pixels from its lower left.
    Sprite(std::shared_ptr<Texture> texture, const Rect& area, Vector2 pivot, float pixelsPerUnit = PixelsPerUnit);
    // As above, without owning the texture. Draws nothing once the texture is destroyed.
    Sprite(Texture& texture, const Rect& area, Vector2 pivot, float pixelsPerUnit = PixelsPerUnit);

    Texture* GetTexture() const { return m_Texture.Get(); }
    const Rect& Area() const { return m_Area; }
    Rect Uv() const;                          // the same part, 0 to 1 across the texture
    Vector2 Size() const { return m_Size; }   // in units of the world
    Vector2 Pivot() const { return m_Pivot; } // 0 to 1 from the lower left; may lie outside
    // The sprite as triangles, for building meshes: vertices relative to the pivot in world units, and their UVs.
    struct Shape {
        std::vector<Vector2> vertices, uvs;
        std::vector<int32_t> triangles;
    };
    Shape GetShape() const;
    // Calls Texture::Prepare.
    void Prepare(float stretch = 1, bool repeats = false) const;

private:
    Ref<Texture> m_Texture;
    std::shared_ptr<Texture> m_Kept;
    Rect m_Area;
    Vector2 m_Pivot, m_Size;
};

} // namespace engine
