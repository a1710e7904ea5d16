#include "game/world/camera/camera_zoomer_base.h"

#include "engine/basics/time.h"
#include "game/world/camera/camera_controll_base.h"
#include "game/world/camera/zoom_listener.h"

namespace game {

namespace {
constexpr float ZoomSpeed = 3; // units of size a second
}

CameraControllBase& CameraZoomerBase::Controller() const { return *Ref(Get<CameraControllBase>()); }

void CameraZoomerBase::OnZooming() {
    Controller().GetCamera()->Host().ForEach<IZoomListener>(In::ActiveBelow,
                                                            [](IZoomListener& one) { one.OrthoSizeChanged(); });
}

void CameraZoomerBase::Apply(float size) {
    Camera& camera = *Controller().GetCamera();
    float scale = size / Controller().GetInitialOrthoSize();
    camera.m_Size = m_PrevOrthoSize = size;
    camera.Host().SetLocalScale({scale, scale, 1});
    OnZooming();
}

void CameraZoomerBase::Approach(float size) {
    if (size != m_PrevOrthoSize) Apply(MoveTowards(m_PrevOrthoSize, size, ZoomSpeed * Time::Delta()));
}

} // namespace game
