#include "game/world/camera/camera_controll_base.h"

#include "engine/objects/world.h"
#include "engine/window/screen.h"

namespace game {

FIELDS(CameraControllBase, InteractableObject, m_Camera, m_MoveSpeed)

void CameraControllBase::FirstFrameStep() {
    m_InitialOrthoSize = GetOrthoSize();
    m_CameraAspectRatio = static_cast<float>(Screen::Width()) / static_cast<float>(Screen::Height());
}

void CameraControllBase::SetLocalPosition(Vector3 position) { m_Camera->Host().SetLocalPosition(position); }
Vector3 CameraControllBase::GetLocalPosition() const { return m_Camera->Host().LocalPosition(); }
void CameraControllBase::RemoveNow(Component* component) { World::DestroyNow(component); }

} // namespace game
