/*
 * Moves the camera through its host's local position, and records the size on the first frame as
 * the base of the zoom factor.
 */
#include "game/world/camera/camera_controll_base.h"

#include "engine/objects/world.h"

namespace game {

FIELDS(CameraControllBase, InteractableObject, m_Camera, m_MoveSpeed)

void CameraControllBase::FirstFrameStep() { m_InitialOrthoSize = GetOrthoSize(); }

void CameraControllBase::SetLocalPosition(Vector3 position) { m_Camera->Host().SetLocalPosition(position); }
Vector3 CameraControllBase::GetLocalPosition() const { return m_Camera->Host().LocalPosition(); }
// Defined here so that the header's templates can destroy components without including World.
void CameraControllBase::RemoveNow(Component* component) { World::DestroyNow(component); }

} // namespace game
