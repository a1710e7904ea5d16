#pragma once

#include "engine/maths/matrix.h"
#include "engine/maths/shapes.h"

#include <cstdint>
#include <span>

namespace engine {

class Sprite;
class Texture;

// A corner of a shape.
struct DrawPoint {
    Vector2 at;
    Vector2 uv;    // 0, 0 is the lower left corner of the texture, 1, 1 its upper right one
    Color32 color; // multiplies the texture's; not premultiplied
};

// What a shape is filled with.
struct Paint {
    const Texture* texture = nullptr; // none: the points' plain colours
    float cutoff = 0;                 // leaves out what is less opaque than this

    Paint() = default;
    Paint(const Texture* texture)
        : texture(texture) {}
};

// What a camera sees, or what lies on the screen, as triangles in the order in which they cover each other: what is
// added later lies on top. Cameras ask their renderers from far to near. Good for the length of one pass.
class DrawList {
public:
    // Three corners for each triangle, either way round; a triangle with a corner beyond the points is left out.
    // `place` puts the points where they belong: in the world for a camera, in pixels from the lower left for the
    // screen.
    void Triangles(const Paint& paint, std::span<const DrawPoint> points, std::span<const uint16_t> corners,
                   const Matrix& place = {});
    // Fills `area` with the part `uv` of the texture.
    void Quad(const Paint& paint, const Rect& area, const Rect& uv, Color color, const Matrix& place = {});
    // At its own size, its pivot at the origin of `place`.
    void Picture(const Sprite& sprite, Color color, const Matrix& place = {});

    // Until the matching `EndClip`, only what lies inside this area shows, and inside those begun before it.
    void BeginClip(const Rect& area);
    void EndClip();

    // How many pixels of the screen or target one unit of this list covers: 1 on the screen.
    float PixelsPerUnit() const;
};

} // namespace engine
