#include "game/world/camera/secondary_cameras.h"

#include "engine/objects/component_class.h"

namespace game {

FIELDS(SecondaryCameraFitter, Component, m_LeftBottom, m_RightTop, m_Camera, m_MainCamera)
FIELDS(CameraSetViewport, SecondaryCameraFitter, m_Mul, m_Size, m_Aspect)

namespace {

// The visible part of a span from a to b in viewport coordinates.
struct VisibleSpan {
    float fraction; // negative if the high end is cut off
    float extent;

    VisibleSpan(float a, float b) {
        float length = b - a;
        fraction = b > 1 ? -(1 - a) / length : a < 0 ? a / length + 1 : 1;
        extent = b > 1 ? 1 - a : a < 0 ? b : length;
    }
    float Shift() const { return std::copysign(1 - std::abs(fraction), fraction); }
};

} // namespace

void SecondaryCameraFitter::SetTransforms(SceneObject& leftBottom, SceneObject& rightTop) {
    m_LeftBottom = &leftBottom;
    m_RightTop = &rightTop;
}

bool SecondaryCameraFitter::SetInView(bool inView) {
    if (inView && std::exchange(m_DisabledCamera, false)) m_Camera->SetEnabled(true);
    if (!inView && m_Camera->Enabled()) {
        m_Camera->SetEnabled(false);
        m_DisabledCamera = true;
    }
    return inView;
}

void CameraSetResolution::LateFrameStep() {
    const Camera* main = MainCamera();
    Rect view = main ? main->WorldView() : Rect();
    Vector3 low = m_LeftBottom->Position(), high = m_RightTop->Position();
    Vector2 min(std::max(view.x, low.x), std::max(view.y, low.y));
    Vector2 size = Vector2(std::min(view.Max().x, high.x), std::min(view.Max().y, high.y)) - min;
    if (!SetInView(size.x > 0 && size.y > 0)) return;
    m_Camera->Host().SetPosition({min.x + size.x / 2, min.y + size.y / 2, high.z});
    m_Camera->m_Aspect = size.x / size.y;
    m_Camera->m_Size = size.y / 2;
    m_Camera->m_Viewport = {(min.x - view.x) / view.width, (min.y - view.y) / view.height, size.x / view.width,
                            size.y / view.height};
}

void CameraSetViewport::LateFrameStep() {
    const Camera* main = MainCamera();
    if (!main) return void(SetInView(false));
    Vector2 a = main->WorldToViewport(m_LeftBottom->Position()), b = main->WorldToViewport(m_RightTop->Position());
    VisibleSpan x(a.x, b.x), y(a.y, b.y);
    if (!SetInView(x.extent > 0 && y.extent > 0)) return;
    m_Camera->m_Aspect = m_Aspect * std::abs(x.fraction / y.fraction);
    m_Camera->m_Size = m_Size * std::abs(y.fraction);
    m_Camera->m_Viewport = {std::max(a.x, 0.0f), std::max(a.y, 0.0f), x.extent, y.extent};
    Host().SetPosition(m_InitialPosition + Vector3(x.Shift(), y.Shift(), 0) * (m_Mul * m_Aspect));
}

COMPONENTS(CameraSetResolution, CameraSetViewport)

} // namespace game
