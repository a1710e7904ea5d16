#include "game/screens/map/map_camera_controll.h"

#include "engine/objects/component_class.h"
#include "engine/window/screen.h"
#include "game/screens/map/decoration/map_label.h"
#include "game/screens/map/map.h"
#include "game/screens/map/map_controls.h"
#include "game/screens/map/map_island_button.h"

namespace game {

static constexpr float Nearest = -0.2f, Farthest = 1; // zooms
static constexpr float PullBack = 0.6f;               // along z, for each unit of height
static constexpr float LaidOutFor = 16.0f / 9;        // the aspect ratio, width / height

FIELDS(MapCameraControll, CameraControllBase, m_CameraMoveTransform, m_CameraZoomTransform)

// Returns the camera's depth; smaller is farther away.
static constexpr float DepthAt(float zoom) { return 7 - 30 * zoom; }

MapCameraControll::MapCameraControll()
    : m_Zoom(Map::NormalZoom) {}

void MapCameraControll::CreationStep() {
    InstanceSceneBehaviour::CreationStep();
    m_InitialLocalPosition = GetLocalPosition();
}

void MapCameraControll::FirstFrameStep() {
    CameraControllBase::FirstFrameStep();
    SetZoom(m_Zoom);
}

// The camera is orthographic, so distance is simulated by widening the view. A screen narrower than the map's layout
// shows its whole width, and more above and below.
void MapCameraControll::FrameStep() {
    float toMap = -m_InitialLocalPosition.z;
    float distance = (toMap - DepthAt(m_Zoom)) / (toMap - DepthAt(Map::NormalZoom));
    float screen = static_cast<float>(Screen::Width()) / static_cast<float>(Screen::Height());
    m_Camera->m_Size = GetInitialOrthoSize() * distance * std::max(LaidOutFor / screen, 1.0f);
}

Vector3 MapCameraControll::GetLookAtLocalPosition(Vector3 p) const {
    SceneObject* parent = m_CameraMoveTransform->Parent();
    Vector3 local = parent ? parent->LocalPoint(p) : p;
    float height = m_InitialLocalPosition.y;
    return {local.x, height, local.z - PullBack * (height - local.y)};
}

void MapCameraControll::SetZoom(float z) {
    m_Zoom = std::clamp(z, Nearest, Farthest);
    m_CameraZoomTransform->SetLocalPosition({0, 0, DepthAt(m_Zoom)});
    Misc::RunAll<MapIslandButtonBase>([this](MapIslandButtonBase& button) { button.SetZoom(m_Zoom); });
    Misc::RunAll<MapLabel>([this](MapLabel& label) { label.SetZoom(m_Zoom); });
    Misc::RunAll<ZoomButton>([this](ZoomButton& button) { button.SetPlus(m_Zoom <= Map::ZoomRamp); });
}

void MapCameraControll::SetZoomDif(float d) {
    if (d != 0) SetZoom(m_Zoom + d);
}

COMPONENTS(MapCameraControll)

} // namespace game
