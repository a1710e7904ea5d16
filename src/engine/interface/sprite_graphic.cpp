/*
 * Draws a sprite over the element's area as a nine-slice grid, cropped to the filled part. Drawing
 * places four cut lines along each axis, in the rectangle and in the texture together, crops both
 * sets to the fill and sends the sixteen crossings as one batch of triangles. Without a sprite the
 * filled part is a plain quad. The sprite's own size also gives a rectangle to an object that has
 * none when it is created.
 */
#include "engine/interface/sprite_graphic.h"

#include "engine/drawing/draw_list.h"
#include "engine/interface/rectangle.h"
#include "engine/objects/component_class.h"
#include "engine/objects/scene_object.h"

#include <array>

namespace engine {

FIELDS(SpriteGraphic, Graphic, m_Sprite, m_Border, m_BorderDensity, m_FillAmount, m_FillFrom)

namespace {

// Right and Top first move the near edge by the hidden rest, then fall through to shrink the size
// by as much, so the far edge stays. With width 100 and amount 0.25 from the Right, x moves by 75
// and the width becomes 25.
Rect Filled(Rect area, float amount, FillFrom from) {
    Vector2 rest = area.Size() * (1 - Clamp01(amount));
    switch (from) {
    case FillFrom::Right: area.x += rest.x; [[fallthrough]];
    case FillFrom::Left: area.width -= rest.x; break;
    case FillFrom::Top: area.y += rest.y; [[fallthrough]];
    case FillFrom::Bottom: area.height -= rest.y; break;
    }
    return area;
}

// The outer edges and the border's inner edges along one axis, in the rectangle and in the texture.
struct Cuts {
    std::array<float, 4> at, uv;

    Cuts(float begin, float size, float frame, float uvBegin, float uvSize, float uvFrame)
        : at{begin, begin + frame, begin + size - frame, begin + size}
        , uv{uvBegin, uvBegin + uvFrame, uvBegin + uvSize - uvFrame, uvBegin + uvSize} {}

    // Crops to the range.
    void Keep(float from, float to) {
        // The loop overwrites the cuts, so texture places must be looked up in an untouched copy.
        // Cuts at 0, 10, 90, 100 kept to 0 to 50 become 0, 10, 50, 50, and the slices beyond
        // collapse to no width.
        Cuts whole = *this;
        for (size_t i = 0; i < at.size(); i++) {
            at[i] = std::clamp(whole.at[i], from, to);
            uv[i] = whole.UvAt(at[i]);
        }
    }
    float UvAt(float place) const {
        size_t piece = place < at[1] ? 0 : place <= at[2] ? 1 : 2;
        float size = at[piece + 1] - at[piece];
        return size > 0 ? Lerp(uv[piece], uv[piece + 1], (place - at[piece]) / size) : uv[piece];
    }
};

// Draws all nine slices at once, a corner first: DrawList picks the texture's resolution from the first triangle.
void DrawGrid(DrawList& list, const Texture* texture, const Cuts& x, const Cuts& y, Color color, const Matrix& place) {
    std::array<DrawPoint, 16> points;
    std::array<int32_t, 54> corners;
    for (size_t i = 0; i < points.size(); i++)
        points[i] = {{x.at[i % 4], y.at[i / 4]}, {x.uv[i % 4], y.uv[i / 4]}, color};
    size_t next = 0;
    // Points lie in rows of four, so 3 and 7 end a row and begin no cell. Cell 5 gives the
    // triangles 5, 6, 9 and 9, 6, 10.
    for (int lowerLeft : {0, 1, 2, 4, 5, 6, 8, 9, 10})
        for (int step : {0, 1, 4, 4, 1, 5}) corners[next++] = lowerLeft + step;
    list.Triangles(texture, points, corners, place);
}

} // namespace

Vector2 SpriteGraphic::NativeSize() const {
    return m_Sprite ? m_Sprite->Size() * Sprite::PixelsPerUnit : Vector2(100, 100);
}
void SpriteGraphic::SetNativeSize() { Host().GetOrAdd<Rectangle>().SetSize(NativeSize()); }

void SpriteGraphic::CreationStep() {
    if (!Host().Get<Rectangle>()) SetNativeSize();
}

void SpriteGraphic::EnableStep() {
    if (m_Sprite) m_Sprite->Prepare();
}

void SpriteGraphic::Draw(DrawList& list, const Matrix& place, Color color) const {
    const Sprite* sprite = (m_OverrideSprite ? m_OverrideSprite : m_Sprite).Get();
    Rect area = Area();
    if (area.width <= 0 || area.height <= 0) return;
    if (!sprite) return list.Quad(nullptr, Filled(area, m_FillAmount, m_FillFrom), {}, color, place);
    if (!sprite->GetTexture()) return;

    Vector2 pixels = sprite->Size() * Sprite::PixelsPerUnit;
    Rect uv = sprite->Uv(), shown = Filled(area, m_FillAmount, m_FillFrom);
    // Half the area is the limit, so that opposite borders never overlap: border 20 at density 2
    // is 10 wide, but only 6 in an area 12 wide.
    float frame = std::min({m_Border / m_BorderDensity, area.width / 2, area.height / 2});
    Cuts x(area.x, area.width, frame, uv.x, uv.width, uv.width * m_Border / pixels.x);
    Cuts y(area.y, area.height, frame, uv.y, uv.height, uv.height * m_Border / pixels.y);
    // Cropping comes after the cuts are laid over the whole area, so a changing fill uncovers the
    // picture instead of squeezing it.
    x.Keep(shown.x, shown.Max().x);
    y.Keep(shown.y, shown.Max().y);
    DrawGrid(list, sprite->GetTexture(), x, y, color, place);
}

COMPONENTS(SpriteGraphic)

} // namespace engine
