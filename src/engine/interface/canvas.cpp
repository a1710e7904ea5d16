/*
 * Keeps each canvas's object centred on its view and scaled to fill it, and lists the shown
 * canvases in drawing order. Fit does the work on creation, on enabling and whenever FitAll runs.
 * An overlay's space is screen pixels, so its conversions return their input unchanged; a canvas
 * with a camera lies in world space and converts through that camera.
 */
#include "engine/interface/canvas.h"

#include "engine/interface/canvas_renderer.h"
#include "engine/interface/rectangle.h"
#include "engine/objects/component_class.h"
#include "engine/objects/scene_object.h"
#include "engine/window/screen.h"

#include <tuple>

namespace engine {

FIELDS(Canvas, Component, m_ReferenceSize, m_Camera, m_Order)

static Refs<Canvas> g_Canvases; // enabled canvases

void Canvas::CreationStep() { Fit(); }

void Canvas::EnableStep() {
    g_Canvases.push_back(this);
    Fit();
}

void Canvas::DisableStep() { g_Canvases.Remove(this); }

Rect Canvas::View() const {
    if (m_Camera) return m_Camera->WorldView();
    return {0, 0, Screen::Size().x, Screen::Size().y};
}

void Canvas::Fit() {
    Rect view = View();
    // The tighter side decides: a view of 1920 x 1200 with a reference of 1280 x 720 gives
    // min(1.5, 1.67) = 1.5, and the rectangle below becomes 1280 x 800.
    float scale = std::min(view.width / m_ReferenceSize.x, view.height / m_ReferenceSize.y);
    // Written as a negation so that a scale that is not a number returns here too.
    if (!(scale > 0)) return; // a window of zero size
    Vector3 middle(view.Center(), Host().Position().z);
    if (middle != Host().Position()) Host().SetPosition(middle);
    if (scale != Host().LocalScale().x) Host().SetLocalScale({scale, scale, 1});
    Host().GetOrAdd<Rectangle>().SetSizeDelta(view.Size() / scale);
    // An overlay gets no renderer here, as it belongs to no camera's view.
    if (m_Camera) Host().GetOrAdd<CanvasRenderer>();
}

Vector3 Canvas::FromScreen(Vector2 pixels) const { return m_Camera ? m_Camera->ScreenToWorld(pixels) : pixels; }
Vector2 Canvas::ToScreen(Vector3 point) const { return m_Camera ? m_Camera->WorldToScreen(point) : point.XY(); }
float Canvas::PixelsPerUnit() const { return Distance(ToScreen({0, 0}), ToScreen({1, 0})); }

void Canvas::FitAll() {
    for (Ref<Canvas> canvas : Refs<Canvas>(g_Canvases)) // a copy: a resize may destroy other canvases
        if (canvas) canvas->Fit();
}

// A camera with a target draws into that and not onto the screen.
bool Canvas::IsOnScreen() const { return !m_Camera || (m_Camera->ActiveAndEnabled() && !m_Camera->m_Target); }

std::vector<Canvas*> Canvas::Shown() {
    std::vector<Canvas*> shown;
    for (Ref<Canvas> canvas : g_Canvases)
        if (canvas->IsOnScreen()) shown.push_back(canvas.Get());
    // Drawing order: camera by camera, each from far to near, then the screen overlays.
    std::ranges::stable_sort(shown, {}, [](const Canvas* canvas) {
        // The leading 0 or 1 puts all overlays after all camera canvases. Negating z puts the
        // farther canvas first, so z 10 comes before z 5, and ties keep the order of g_Canvases.
        const Camera* camera = canvas->m_Camera.Get();
        return camera ? std::tuple(0, camera->m_Depth, -canvas->Host().Position().z)
                      : std::tuple(1, static_cast<float>(canvas->m_Order), 0.0f);
    });
    return shown;
}

Canvas* Canvas::Above(const SceneObject& object) { return object.Get<Canvas>(In::Above); }

COMPONENTS(Canvas)

} // namespace engine
