#include "game/world/input/camera_drag_inputs.h"

#include "game/world/camera/camera_controll.h"
#include "game/world/camera/camera_mover_base.h"

namespace game {

template <class F>
static void ForEachMover(F&& f) {
    if (CameraControll::Instance) CameraControll::Instance->Run<CameraMoverBase>(f);
}

void CameraDragInputsBase::ButtonHold(int index, Vector3 p) {
    if (Vector3* known = m_CameraDragPositions.Find(index)) *known = p;
}

Vector3 CameraDragInputsBase::GetAveragePosition() const {
    Vector3 sum;
    for (const auto& finger : m_CameraDragPositions) sum += finger.value;
    return m_CameraDragPositions.Empty() ? sum : sum / static_cast<float>(m_CameraDragPositions.Size());
}

void CameraDragInputs::ButtonDown(int index, Vector3 p) {
    if (!CameraControll::Instance || m_CameraDragPositions.Contains(index)) return;
    if (!m_CameraDragPositions.Empty()) ForEachMover([](CameraMoverBase& mover) { mover.ProcessCameraInputsUp(); });
    m_CameraDragPositions.Add(index, p);
    Vector2 middle = GetAveragePosition().XY();
    ForEachMover([middle](CameraMoverBase& mover) { mover.ProcessCameraInputsDown(middle); });
}

void CameraDragInputs::ButtonUp(int index) {
    ForEachMover([](CameraMoverBase& mover) { mover.ProcessCameraInputsUp(); });
    m_CameraDragPositions.Remove(index);
    if (m_CameraDragPositions.Empty()) return;
    Vector2 middle = GetAveragePosition().XY();
    ForEachMover([middle](CameraMoverBase& mover) { mover.ProcessCameraInputsDown(middle); });
}

void CameraDragInputs::AllUp() {
    if (m_CameraDragPositions.Empty()) return;
    ForEachMover([](CameraMoverBase& mover) { mover.ProcessCameraInputsUp(); });
    m_CameraDragPositions.Clear();
}

void CameraDragInputs::Process() {
    if (m_CameraDragPositions.Empty()) return;
    Vector2 middle = GetAveragePosition().XY();
    ForEachMover([middle](CameraMoverBase& mover) { mover.ProcessCameraInputsHold(middle, 0); });
}

} // namespace game
