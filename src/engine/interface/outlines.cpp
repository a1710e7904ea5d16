/*
 * Draws helper lines as thin quads on the screen while a global switch is on. `DrawIfShown` gives
 * each `DrawsOutlines` component an `Outlines` tied to its host. Frames and circles are broken
 * down into calls of `Line`, which converts both ends to screen points through the host's canvas
 * or, without one, the main camera.
 */
#include "engine/interface/outlines.h"

#include "engine/drawing/draw_list.h"
#include "engine/interface/canvas.h"
#include "engine/objects/world.h"

namespace engine {

namespace {

constexpr float LinePixels = 2;
constexpr int CircleSegments = 32;

bool g_Shown = false;

} // namespace

void Outlines::Line(Vector3 from, Vector3 to, Color color) {
    const Canvas* canvas = Canvas::Above(m_Host);
    const Camera* camera = Camera::Main();
    if (!canvas && !camera) return;
    auto toScreen = [&](Vector3 point) { return canvas ? canvas->ToScreen(point) : camera->WorldToScreen(point); };
    Vector2 start = toScreen(from), way = toScreen(to) - start;
    // x runs along the line and y across it, `LinePixels` long. The quad reaches from -0.5 to 0.5
    // in y, which centres the line on its two points.
    Matrix place{.x = way, .y = Vector2{-way.y, way.x}.Normalized() * LinePixels, .origin = start};
    m_List.Quad(nullptr, {0, -0.5f, 1, 1}, {}, color, place);
}

void Outlines::Frame(const SceneObject& space, const Rect& area, Color color) {
    Vector2 min = area.Min(), max = area.Max();
    const Vector2 corners[] = {min, {min.x, max.y}, max, {max.x, min.y}};
    for (size_t i = 0; i < 4; i++) Line(space.WorldPoint(corners[i]), space.WorldPoint(corners[(i + 1) % 4]), color);
}

void Outlines::Circle(Vector3 center, float radius, Color color) {
    auto at = [&](int segment) {
        float angle = 2 * Pi * static_cast<float>(segment) / CircleSegments;
        return center + Vector3(std::cos(angle), std::sin(angle)) * radius;
    };
    // The last segment ends at a full turn, which closes the circle.
    for (int i = 0; i < CircleSegments; i++) Line(at(i), at(i + 1), color);
}

void Outlines::Show(bool show) { g_Shown = show; }

void Outlines::DrawIfShown(DrawList& list) {
    if (!g_Shown) return;
    World::ForEach<DrawsOutlines>(false, [&list](const DrawsOutlines& source) {
        // A source must also be a `Component`, or this cast throws.
        const auto& component = dynamic_cast<const Component&>(source);
        Outlines outlines(list, component.Host());
        World::Guard(component, [&] { source.DrawOutlines(outlines); });
    });
}

} // namespace engine
