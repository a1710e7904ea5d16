#pragma once

#include "engine/drawing/draw_source.h"
#include "engine/maths/matrix.h"
#include "engine/maths/shapes.h"

#include <cstdint>
#include <span>
#include <vector>

namespace engine {

// A vertex.
struct DrawPoint {
    Vector2 at;
    Vector2 uv;    // 0, 0 is the lower left corner of the source, 1, 1 its upper right one; beyond, it repeats
    Color32 color; // multiplies the source's; not premultiplied
};

// The triangles of a camera's view or of a screen pass, in painting order: later ones lie on top. Cameras call their
// renderers from far to near. Valid for one pass.
class DrawList {
public:
    // Adds triangles: three indices each, in either winding; one with an index out of range is skipped. Without a
    // source the vertex colours are drawn. The first triangle's size sets the source's resolution for all. `place`
    // transforms the points to world space for a camera, or to pixels from the lower left for the screen.
    void Triangles(const DrawSource* source, std::span<const DrawPoint> points, std::span<const int32_t> corners,
                   const Matrix& place = {});
    // Fills `area` with the part `uv` of the source.
    void Quad(const DrawSource* source, const Rect& area, const Rect& uv, Color color, const Matrix& place = {});

    // Clips to this area, and to the enclosing clips, until the matching `EndClip`.
    void BeginClip(const Rect& area);
    void EndClip();

    // Returns the screen or target pixels per unit of this list: 1 in a screen pass.
    float PixelsPerUnit() const { return m_PixelsPerUnit; }

    // Only the passes call these: they reset the list, keeping its capacity, and close clips that an exception left
    // open.
    void Begin(float pixelsPerUnit);
    void EndClips() { m_OpenClips.clear(); }

private:
    friend class Gpu;
    struct Vertex {
        float x, y, u, v;
        Color32 color; // premultiplied
    };
    // The triangles of one draw call.
    struct Batch {
        std::shared_ptr<GpuTexture> texture; // null: none, which draws black
        int clip = -1;                       // index of its clip area
        bool inAtlas = false;                // the texture is a page of the atlas
        bool repeats = false;
        uint32_t first = 0, count = 0;
    };
    void Fill(const DrawSource* source, uint32_t first, uint32_t firstCorner, bool repeats);
    float Stretch(const DrawSource& source, uint32_t firstCorner) const;

    std::vector<Vertex> m_Vertices;
    std::vector<uint32_t> m_Corners;
    std::vector<Batch> m_Batches;
    std::vector<Rect> m_Clips;
    std::vector<int> m_OpenClips; // innermost last
    float m_PixelsPerUnit = 1;
};

} // namespace engine
