/*
 * Moves the booth's camera after the finger within a limited area, and renders a square picture on
 * request. Drags, loads and the first frame all go through PlaceAt, which keeps the body, the lens
 * and the handle together. Drags and loads clamp the point first, so that the view stays inside
 * the area between m_MinXY and m_MaxXY.
 */
#include "hospital/machines/photo_machine_camera.h"

#include "engine/basics/time.h"
#include "engine/drawing/camera.h"
#include "engine/objects/component_class.h"
#include "game/world/drag/drag_objects_sorting_manager.h"
#include "library/core/geometry/vectors.h"

namespace hospital {
namespace {

constexpr float MinAudibleStep = 0.01f; // units in a frame
constexpr float HandleScalePerUnit = 0.4f;
constexpr float HeldDistance = 3; // units from the lens: nearer than whoever stands on the floor

} // namespace

FIELDS(PhotoMachineCamera, InteractableObject, m_CameraRenderer, m_MinXY, m_MaxXY, m_Speed, m_WallpaperBG,
       m_CameraHandle, m_CameraHandleJoint, m_LoopSoundPlayer)

void PhotoMachineCamera::FirstFrameStep() {
    PlaceAt(Host().Position().XY());
    m_LoopSoundPlayer.Play(&Host());
    m_LoopSoundPlayer.Pause(true);
}

void PhotoMachineCamera::ActionDown(Vector3 mousePosition, int index) {
    InteractableObject::ActionDown(mousePosition, index);
    // Keeps the grabbed point under the finger; without the offset the camera would head for the
    // finger with its centre.
    m_StartDragOffset = mousePosition - Host().Position();
}

void PhotoMachineCamera::ActionStay(Vector3 mousePosition) {
    InteractableObject::ActionStay(mousePosition);
    MoveCamera(mousePosition);
}

void PhotoMachineCamera::ActionUp(Vector3 mousePosition) {
    InteractableObject::ActionUp(mousePosition);
    m_LoopSoundPlayer.Pause(true);
}

bool PhotoMachineCamera::ApplyState(const StateMicroSaveData& data) {
    auto* state = dynamic_cast<const PhotoMachineCameraMicroSaveData*>(&data);
    if (!state) return false;
    // The record may hold a point outside the present area, so it is clamped like a drag.
    PlaceAt(Clamped({state->m_X, state->m_Y}));
    return true;
}

StatePtr PhotoMachineCamera::GetState() {
    auto state = std::make_shared<PhotoMachineCameraMicroSaveData>();
    state->m_X = Host().Position().x;
    state->m_Y = Host().Position().y;
    return state;
}

Image PhotoMachineCamera::ExportRenderTexture() {
    // What fingers hold hovers nearer to the player than the lens. For the photo it goes behind the lens.
    SceneObject& held = *DragObjectsSortingManager::Instance->GetDraggingTransform();
    Vector3 place = held.Position();
    // Just z changes, so the held object stays where it is across the picture. Its place is
    // restored right after the render, before the method returns.
    held.SetPosition(WithZ(place, m_CameraRenderer->Host().Position().z + HeldDistance));
    // A square view is also what lets Clamped use one half-size for both axes.
    m_CameraRenderer->m_Aspect = 1;
    m_CameraRenderer->Render();
    held.SetPosition(place);
    return m_CameraRenderer->m_Target->Read();
}

void PhotoMachineCamera::MoveCamera(Vector3 finger) {
    Vector2 from = Host().Position().XY();
    // The target is clamped and not the step, so the camera slides along the border when the
    // finger leaves the area.
    Vector2 to = MoveTowards(from, Clamped((finger - m_StartDragOffset).XY()), m_Speed * Time::Delta());
    m_LoopSoundPlayer.Pause((to - from).Length() < MinAudibleStep);
    PlaceAt(to);
}

void PhotoMachineCamera::PlaceAt(Vector2 point) {
    // Each object keeps its own z, and with it its depth in the scene.
    for (SceneObject* object : {&Host(), &m_CameraRenderer->Host()})
        object->SetPosition({point.x, point.y, object->Position().z});
    MoveCameraHandle();
}

void PhotoMachineCamera::MoveCameraHandle() {
    Vector3 toJoint = m_CameraHandleJoint->Position() - m_CameraHandle->Position();
    m_CameraHandle->SetRotation(Quaternion::Looking(toJoint, {0, 0, 1}));
    // One unit above m_StartY the handle shrinks to 1 - 0.4 = 0.6 of its length; one unit below,
    // it stretches to 1.4.
    m_CameraHandle->SetLocalScale({1, 1, 1 - HandleScalePerUnit * (Host().Position().y - m_StartY)});
}

Vector2 PhotoMachineCamera::Clamped(Vector2 point) const {
    // For an area from 0 to 4 and a half-size of 1, the centre stays between 1 and 3. If the area
    // is smaller than the view, the upper bound wins; std::clamp would be undefined there.
    float half = m_CameraRenderer->m_Size;
    return {std::min(std::max(point.x, m_MinXY.x + half), m_MaxXY.x - half),
            std::min(std::max(point.y, m_MinXY.y + half), m_MaxXY.y - half)};
}

COMPONENTS(PhotoMachineCamera)
RECORDS(PhotoMachineCameraMicroSaveData)

} // namespace hospital
