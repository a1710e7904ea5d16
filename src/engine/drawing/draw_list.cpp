/*
 * Collects triangles in shared vertex and corner arrays, cut into batches that can each be drawn
 * in one go. Quad goes through Triangles, which stores the placed points with UVs still relative
 * to the source; Fill then picks the source's location on the GPU and rewrites those UVs to it.
 * Calls arrive in painting order, so only the last batch may grow. Begin has to start each pass,
 * since it empties the arrays and sets the pixel scale that Stretch measures with.
 */
#include "engine/drawing/draw_list.h"

#include "engine/basics/errors.h"
#include "engine/drawing/atlas.h"
#include "engine/drawing/gpu.h"

namespace engine {

namespace {

// Quad lists its points as lower left, lower right, upper left, upper right, so both triangles
// share the edge from 1 to 2.
constexpr int32_t QuadCorners[] = {0, 1, 2, 2, 1, 3};

bool Repeats(std::span<const DrawPoint> points) {
    // The margin keeps rounding errors at a picture's edge from counting as repetition, which a
    // picture inside an atlas page can't do.
    constexpr float MinUv = -0.001f, MaxUv = 1.001f;
    return std::ranges::any_of(points, [](const DrawPoint& p) {
        return p.uv.x < MinUv || p.uv.y < MinUv || p.uv.x > MaxUv || p.uv.y > MaxUv;
    });
}

} // namespace

void DrawList::Begin(float pixelsPerUnit) {
    m_Vertices.clear();
    m_Corners.clear();
    m_Batches.clear();
    m_Clips.clear();
    m_OpenClips.clear();
    m_PixelsPerUnit = pixelsPerUnit;
}

void DrawList::Triangles(const DrawSource* source, std::span<const DrawPoint> points, std::span<const int32_t> corners,
                         const Matrix& place) {
    // A negative index becomes a huge size_t, so this one comparison rejects both ends of the
    // range.
    auto exists = [&points](int32_t corner) { return static_cast<size_t>(corner) < points.size(); };
    auto first = static_cast<uint32_t>(m_Vertices.size()), firstCorner = static_cast<uint32_t>(m_Corners.size());
    for (size_t i = 0; i + 2 < corners.size(); i += 3)
        if (exists(corners[i]) && exists(corners[i + 1]) && exists(corners[i + 2]))
            for (size_t k = i; k < i + 3; k++) m_Corners.push_back(first + static_cast<uint32_t>(corners[k]));
    // Leaves before any vertex is stored or the source is asked for its location.
    if (m_Corners.size() == firstCorner) return;

    for (const DrawPoint& point : points) {
        Vector3 at = place.Point(point.at);
        m_Vertices.push_back({at.x, at.y, point.uv.x, point.uv.y, Premultiplied(point.color)});
    }
    Fill(source, first, firstCorner, Repeats(points));
}

// Maps the new vertices' UVs to the source's location on the GPU, and appends their triangles to the last batch or
// starts a new one.
void DrawList::Fill(const DrawSource* source, uint32_t first, uint32_t firstCorner, bool repeats) {
    Batch batch{.clip = m_OpenClips.empty() ? -1 : m_OpenClips.back(), .first = firstCorner};
    // Without a source, size stays zero, so every UV collapses onto the white place and only the
    // vertex colour shows.
    Vector2 origin = Atlas::WhitePlace, size;
    if (source) {
        // Stretch needs the UVs relative to the source, so it must run before the loop below
        // rewrites them.
        const TextureSpot& spot = source->Spot(Stretch(*source, firstCorner), repeats);
        origin = spot.lowerLeft;
        size = spot.upperRight - spot.lowerLeft;
        batch.texture = spot.texture;
        batch.inAtlas = spot.inAtlas;
        batch.repeats = repeats;
    } else {
        bool joins = !m_Batches.empty() && m_Batches.back().inAtlas; // every page has a white texel
        batch.texture = joins ? m_Batches.back().texture : Atlas::AnyPage();
        batch.inAtlas = true;
    }
    for (size_t i = first; i < m_Vertices.size(); i++) {
        Vertex& vertex = m_Vertices[i];
        vertex.u = origin.x + vertex.u * size.x;
        vertex.v = origin.y + vertex.v * size.y;
    }
    const Batch* last = m_Batches.empty() ? nullptr : &m_Batches.back();
    if (!last || last->texture != batch.texture || last->clip != batch.clip || last->repeats != batch.repeats)
        m_Batches.push_back(std::move(batch));
    // Counts from the batch's own start, which suits both a new and a grown batch: one that starts
    // at corner 6 of now 18 has 12.
    m_Batches.back().count = static_cast<uint32_t>(m_Corners.size()) - m_Batches.back().first;
}

// Returns the screen pixels per texel, measured on the first non-degenerate triangle.
float DrawList::Stretch(const DrawSource& source, uint32_t firstCorner) const {
    for (size_t i = firstCorner; i + 2 < m_Corners.size(); i += 3) {
        float most = 0;
        const Vertex& a = m_Vertices[m_Corners[i]];
        for (size_t other : {i + 1, i + 2}) {
            const Vertex& b = m_Vertices[m_Corners[other]];
            // An edge of 2 units at 72 pixels per unit covers 144 pixels; if it spans 96 texels,
            // the stretch is 1.5.
            float pixels = Vector2{b.x - a.x, b.y - a.y}.Length() * m_PixelsPerUnit;
            float texels = Vector2{(b.u - a.u) * source.Size().x, (b.v - a.v) * source.Size().y}.Length();
            if (texels > 0) most = std::max(most, pixels / texels);
        }
        if (most > 0) return most;
    }
    return 1;
}

void DrawList::Quad(const DrawSource* source, const Rect& area, const Rect& uv, Color color, const Matrix& place) {
    Vector2 a = area.Min(), b = area.Max(), from = uv.Min(), to = uv.Max();
    Color32 shade = color;
    if (shade.a == 0) return;
    const DrawPoint points[] = {
        {a, from, shade}, {{b.x, a.y}, {to.x, from.y}, shade}, {{a.x, b.y}, {from.x, to.y}, shade}, {b, to, shade}};
    Triangles(source, points, QuadCorners, place);
}

void DrawList::BeginClip(const Rect& area) {
    Rect inner = area;
    if (!m_OpenClips.empty()) {
        // The innermost open clip was already cut to the ones around it, so intersecting with it
        // alone is enough.
        const Rect& outer = m_Clips[static_cast<size_t>(m_OpenClips.back())];
        Vector2 min{std::max(area.x, outer.x), std::max(area.y, outer.y)};
        Vector2 max{std::min(area.Max().x, outer.Max().x), std::min(area.Max().y, outer.Max().y)};
        // Areas that don't overlap would give a negative size; they become an empty clip instead.
        inner = {min.x, min.y, std::max(max.x - min.x, 0.0f), std::max(max.y - min.y, 0.0f)};
    }
    // Takes the index before the area is added. Closed clips stay in m_Clips, because batches
    // refer to them by index.
    m_OpenClips.push_back(static_cast<int>(m_Clips.size()));
    m_Clips.push_back(inner);
}

void DrawList::EndClip() {
    if (m_OpenClips.empty()) throw InvalidOperationError("EndClip without BeginClip");
    m_OpenClips.pop_back();
}

} // namespace engine
