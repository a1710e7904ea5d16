/*
 * Keeps the shared list of enabled cameras and converts between pixels, the 0 to 1 viewport and
 * the world. EnableStep and DisableStep maintain the list that All sorts and Main searches. World
 * conversions go through FromView or its inverse, and pixel conversions add PixelArea, which
 * follows the target if there is one, else the screen. Rendering itself is handed to Drawing.
 */
#include "engine/drawing/camera.h"

#include "engine/drawing/drawing.h"
#include "engine/objects/component_class.h"
#include "engine/objects/scene_object.h"
#include "engine/records/fields.h"
#include "engine/window/screen.h"

namespace engine {

FIELDS(Camera, Component, m_Size, m_Depth, m_Viewport, m_Background, m_Target, m_TargetSize, m_Aspect, m_Layers, m_Near,
       m_Far)

static std::vector<Ref<Camera>> g_Cameras; // in the order of enabling

std::vector<Ref<Camera>> Camera::All() {
    // Sorts a copy, because Main relies on g_Cameras staying in the order of enabling.
    std::vector<Ref<Camera>> ordered = g_Cameras;
    std::ranges::stable_sort(ordered, {}, [](const Ref<Camera>& camera) { return camera->m_Depth; });
    return ordered;
}

Camera* Camera::Main() {
    auto main =
        std::ranges::find_if(g_Cameras, [](const Ref<Camera>& camera) { return camera->Host().m_Tag == "MainCamera"; });
    return main == g_Cameras.end() ? nullptr : main->Get();
}

void Camera::CreationStep() {
    // A zero size leaves m_Target as it was set; any other size replaces it with the camera's own
    // texture.
    if (m_TargetSize == Vector2()) return;
    m_OwnTarget = std::make_unique<RenderTexture>(static_cast<int>(m_TargetSize.x), static_cast<int>(m_TargetSize.y));
    m_Target = m_OwnTarget.get();
}
void Camera::EnableStep() { g_Cameras.push_back(this); }
void Camera::DisableStep() { std::erase(g_Cameras, Ref<Camera>(this)); }

Vector2 Camera::PixelSize() const { return m_Target ? m_Target->Size() : Screen::Size(); }

Rect Camera::PixelArea() const {
    Vector2 size = PixelSize();
    return {m_Viewport.x * size.x, m_Viewport.y * size.y, m_Viewport.width * size.x, m_Viewport.height * size.y};
}

float Camera::Aspect() const {
    if (m_Aspect > 0) return m_Aspect;
    Rect pixels = PixelArea();
    // A viewport without height would divide by zero, so it counts as square.
    return pixels.height > 0 ? pixels.width / pixels.height : 1;
}

// A viewport 720 pixels high with m_Size 5 shows 10 units, so this gives 72.
float Camera::PixelsPerUnit() const { return PixelArea().height / (2 * m_Size); }

Matrix Camera::FromView() const {
    const SceneObject& host = Host();
    float height = 2 * m_Size, width = height * Aspect();
    // Centres the view on the host and ignores the host's scale. With m_Size 5 and aspect 2, the
    // view is 20 by 10 and (0, 0) maps to (-10, -5) before placing.
    return Matrix::Placed(host.Position(), host.Rotation(), Vector3::One()) *
           Matrix{{width, 0, 0}, {0, height, 0}, {0, 0, 1}, {-width / 2, -height / 2, 0}};
}

Vector3 Camera::ViewportToWorld(Vector2 point) const { return FromView().Point(point); }
Vector2 Camera::WorldToViewport(Vector3 point) const { return FromView().Inverse().Point(point).XY(); }

Vector3 Camera::ScreenToWorld(Vector2 pixels) const {
    Rect area = PixelArea();
    return ViewportToWorld({(pixels.x - area.x) / area.width, (pixels.y - area.y) / area.height});
}

Vector2 Camera::WorldToScreen(Vector3 point) const {
    Rect area = PixelArea();
    Vector2 inside = WorldToViewport(point);
    return {area.x + inside.x * area.width, area.y + inside.y * area.height};
}

Rect Camera::WorldView() const {
    Matrix view = FromView();
    Vector3 center = view.Point({0.5f, 0.5f});
    // Adds up how far both view edges reach along each world axis: a 20 by 10 view turned by 90
    // degrees becomes 10 by 20.
    float width = std::abs(view.x.x) + std::abs(view.y.x), height = std::abs(view.x.y) + std::abs(view.y.y);
    return {center.x - width / 2, center.y - height / 2, width, height};
}

void Camera::Render() { Drawing::Render(*this); }

COMPONENTS(Camera)

} // namespace engine
