#include "game/world/camera/camera_mover_base.h"

#include "game/world/camera/camera_controll.h"
#include "game/world/camera/camera_floorer.h"

namespace game {

CameraControll& CameraMoverBase::Controller() const { return *Ref<CameraControll>(Get<CameraControll>()); }
CameraFloorer& CameraMoverBase::Floorer() const { return *Ref<CameraFloorer>(Get<CameraFloorer>()); }

void CameraMoverBase::PreSave() {
    m_PreSavePosition = GetLocalPosition();
    Vector3 centred(m_PreSavePosition.x, Floorer().GetCurrentFloorRect().Center().y, m_PreSavePosition.z);
    Controller().SetLocalPosition(Floorer().LimitPositionForCamera(false, centred));
}

void CameraMoverBase::PostSave() { Controller().SetLocalPosition(m_PreSavePosition); }

Vector3 CameraMoverBase::GetLocalPosition() const { return Controller().GetLocalPosition(); }

void CameraMoverBase::DisplaceCamera(Vector3 to, float speed) {
    Vector3 from = GetLocalPosition();
    Vector2 next = MoveTowards(from.XY(), to.XY(), std::abs(speed));
    Controller().SetLocalPosition({next.x, next.y, from.z});
}

} // namespace game
