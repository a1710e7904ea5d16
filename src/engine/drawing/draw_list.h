#pragma once

#include "engine/drawing/texture.h"
#include "engine/maths/matrix.h"

#include <cstdint>
#include <span>
#include <vector>

namespace engine {

// A corner of a shape.
struct DrawPoint {
    Vector2 at;
    Vector2 uv;    // 0, 0 is the lower left corner of the texture, 1, 1 its upper right one; beyond, it repeats
    Color32 color; // multiplies the texture's; not premultiplied
};

// What a camera sees, or what lies on the screen, as triangles in the order in which they cover each other: what is
// added later lies on top. Cameras ask their renderers from far to near. Good for the length of one pass.
class DrawList {
public:
    // Three corners for each triangle, either way round; a triangle with a corner beyond the points is left out.
    // Without a texture the points' colours show. `place` puts the points where they belong: in the world for a camera,
    // in pixels from the lower left for the screen.
    void Triangles(const Texture* texture, std::span<const DrawPoint> points, std::span<const int32_t> corners,
                   const Matrix& place = {});
    // Fills `area` with the part `uv` of the texture.
    void Quad(const Texture* texture, const Rect& area, const Rect& uv, Color color, const Matrix& place = {});

    // Until the matching `EndClip`, only what lies inside this area shows, and inside those begun before it.
    void BeginClip(const Rect& area);
    void EndClip();

    // How many pixels of the screen or target one unit of this list covers: 1 on the screen.
    float PixelsPerUnit() const { return m_PixelsPerUnit; }

    // For the passes themselves: begins anew, keeping the memory; closes what an error has left open.
    void Begin(float pixelsPerUnit);
    void EndClips() { m_OpenClips.clear(); }

private:
    friend class Gpu;
    struct Vertex {
        float x, y, u, v;
        Color32 color; // premultiplied
    };
    // Triangles that the graphics processor draws with one call.
    struct Batch {
        uint32_t texture = 0;
        int clip = -1;        // index of the clip it is cut by
        bool inAtlas = false; // the texture is a page of the atlas
        uint32_t first = 0, count = 0;
    };
    void Fill(const Texture* texture, uint32_t first, uint32_t firstCorner, bool repeats);
    float Stretch(const Texture& texture, uint32_t firstCorner) const;

    std::vector<Vertex> m_Vertices;
    std::vector<uint32_t> m_Corners;
    std::vector<Batch> m_Batches;
    std::vector<Rect> m_Clips;
    std::vector<int> m_OpenClips; // innermost last
    float m_PixelsPerUnit = 1;
};

} // namespace engine
