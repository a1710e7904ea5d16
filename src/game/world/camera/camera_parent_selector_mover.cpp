#include "game/world/camera/camera_parent_selector_mover.h"

#include "engine/objects/component_class.h"
#include "engine/records/fields.h"
#include "game/world/camera/camera_controll.h"
#include "library/core/motion/tween_entities.h"

namespace game {

FIELDS(CameraParentSelectorMover, AdvancedSceneBehaviour, m_YDisplacement)

SceneObject& CameraParentSelectorMover::CameraParent() const {
    return *Ref<SceneObject>(CameraControll::Instance->GetCamera()->Host().Parent());
}

void CameraParentSelectorMover::TweenMainCamera(bool open) {
    TweenAdaptive::Begin(CameraParent())
        .Stop()
        .New<LocalPositionTA>()
        .Set({0, open ? m_YDisplacement : 0, 0}, 0.15f)
        .SmoothIn(13)
        .SmoothOut(0.03f)
        .Next()
        .Go();
}

void CameraParentSelectorMover::TweenMainCameraInstant(bool open) {
    TweenAdaptive::Begin(CameraParent()).Stop();
    CameraParent().SetPosition({0, open ? m_YDisplacement : 0, 0});
}

COMPONENTS(CameraParentSelectorMover)

} // namespace game
