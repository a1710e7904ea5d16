#pragma once

#include "engine/drawing/texture.h"
#include "engine/objects/ref.h"

#include <memory>

namespace engine {

// A picture with a size in the world. Those of `content/pictures` are found by path, as "things/ball"; their pivot is
// the middle, or the origin of an SVG's viewBox unless that begins at 0 in either direction. Parts drawn around one
// origin thus fit together at one place, also where it lies outside of them.
class Sprite final : public Asset {
public:
    // At the usual scale, 72 pixels of a picture fill one unit of the world.
    static constexpr float PixelsPerUnit = 72;

    // `area` is the part of the texture that shows, in pixels from its lower left.
    Sprite(std::shared_ptr<Texture> texture, const Rect& area, Vector2 pivot, float pixelsPerUnit = PixelsPerUnit);
    // The same with a texture that belongs to somebody else; after its end nothing shows.
    Sprite(Texture& texture, const Rect& area, Vector2 pivot, float pixelsPerUnit = PixelsPerUnit);

    Texture* GetTexture() const { return m_Texture.Get(); }
    const Rect& Area() const { return m_Area; }
    Rect Uv() const;                          // the same part, 0 to 1 across the texture
    Vector2 Size() const { return m_Size; }   // in units of the world
    Vector2 Pivot() const { return m_Pivot; } // 0 to 1 from the lower left; may lie outside
    // Its outline as triangles, for meshes that are made of sprites: places from the pivot in units of the world, and
    // where they lie in the texture.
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
