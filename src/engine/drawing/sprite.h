#pragma once

#include "engine/drawing/texture.h"
#include "engine/objects/ref.h"

#include <memory>

namespace engine {

// A picture with a size in the world. Those of `content/pictures` are found by path, as "things/ball"; their pivot is
// the middle, or the origin of an SVG's viewBox where that lies inside the picture.
class Sprite final : public Asset {
public:
    // At the usual scale, 72 pixels of a picture fill one unit of the world.
    static constexpr float PixelsPerUnit = 72;

    Sprite(std::shared_ptr<Texture> texture, Rect area, Vector2 pivot, float pixelsPerUnit = PixelsPerUnit);

    const Texture& GetTexture() const { return *m_Texture; }
    const Rect& Area() const { return m_Area; }   // in the texture, pixels from its upper left
    Vector2 Size() const { return m_Size; }       // in units of the world
    Vector2 Pivot() const { return m_Pivot; }     // 0 to 1 from the lower left

private:
    std::shared_ptr<Texture> m_Texture;
    Rect m_Area;
    Vector2 m_Pivot, m_Size;
};

} // namespace engine
