#include "game/world/camera/camera_zoomer_base.h"

#include "engine/loop/time.h"
#include "game/abilities/drawer/universal_selector.h"
#include "game/world/camera/camera_controll_base.h"

namespace game {

namespace {
constexpr float ZoomSpeed = 3; // units of size a second
}

CameraControllBase& CameraZoomerBase::Controller() const { return *Ref(Get<CameraControllBase>()); }

void CameraZoomerBase::OnZooming() {
    Controller().GetCamera()->Host().ForEach<UniversalSelectorBase>(
        In::ActiveBelow, [](UniversalSelectorBase& drawer) { drawer.OrthoSizeChanged(); });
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
