/*
 * Draws a canvas by walking its elements, turning each visit into draw calls and each mask into a
 * clip. DrawCanvas does this for the canvas it is given; CanvasRenderer calls it for the canvas on
 * its own object, and ShowsTo limits that to the canvas's camera.
 */
#include "engine/interface/canvas_renderer.h"

#include "engine/drawing/draw_list.h"
#include "engine/interface/canvas.h"
#include "engine/interface/canvas_walk.h"
#include "engine/interface/graphic.h"
#include "engine/interface/rectangle.h"
#include "engine/interface/shadow.h"
#include "engine/objects/component_class.h"
#include "engine/objects/world.h"

namespace engine {

namespace {

class Painter final : public CanvasWalk {
public:
    explicit Painter(DrawList& list)
        : m_List(list) {}

private:
    void VisitElement(const Graphic& element, const Groups& groups) override {
        Color color = element.BaseColor() * element.m_Tint;
        // Clamped before the groups apply, so that an excess can't offset their fading: alpha 1.4
        // in a group of 0.5 gives 0.5, not 0.7.
        color.a = Clamp01(color.a) * groups.alpha;
        if (color.a <= 0) return;
        World::Guard(element, [&] { Paint(element, color); });
    }
    void Paint(const Graphic& element, Color color) {
        const Matrix& place = element.Host().ToWorld();
        // Drawn before the element, so that the shadow lies beneath it.
        if (auto* shadow = element.Host().Get<Shadow>(); shadow && shadow->Enabled()) {
            Matrix lower = place;
            // The offset passes through the element's matrix, so it scales and turns with the
            // element.
            lower.origin = place.Point(shadow->m_Offset);
            // The shadow fades along with its element: 0.5 on an element of alpha 0.5 gives 0.25.
            element.Draw(m_List, lower, shadow->m_Color.WithAlpha(shadow->m_Color.a * color.a));
        }
        element.Draw(m_List, place, color);
    }
    void BeginMask(const Rect& area) override { m_List.BeginClip(area); }
    void EndMask() override { m_List.EndClip(); }

    DrawList& m_List;
};

} // namespace

void DrawCanvas(const Canvas& canvas, DrawList& list) { Painter(list).Over(canvas); }

Bounds CanvasRenderer::WorldBounds() const {
    auto corners = Host().Get<Rectangle>()->WorldCorners();
    // Corners 0 and 2 are diagonally opposite, so they span the rectangle.
    return Bounds::Between(corners[0], corners[2]);
}

bool CanvasRenderer::ShowsTo(const Camera& camera) const {
    const auto* canvas = Get<Canvas>();
    // An overlay has a null camera and so matches none.
    return canvas && canvas->Enabled() && canvas->m_Camera == &camera;
}

void CanvasRenderer::Draw(DrawList& list) const { DrawCanvas(*Get<Canvas>(), list); }

COMPONENTS(CanvasRenderer)

} // namespace engine
