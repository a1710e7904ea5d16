/*
 * Knows where the floors lie and clamps points to them. The limits apply to the current floor, so
 * SwitchToFloor must come before they are asked for another one. CameraFloorerEntity children can
 * replace a floor's flat height range with lines drawn between markers, which LimitedYByCurFloor
 * looks up at the given x.
 */
#include "game/world/camera/camera_floorer.h"

#include "engine/objects/component_class.h"
#include "engine/records/fields.h"
#include "game/world/camera/camera_controll.h"

#include <cmath>

namespace game {

static constexpr float Margin = 0.002f; // keeps clamped points strictly inside a floor

FIELDS(CameraFloorer::FloorData, NoBase, floorRect, leftCameraPosition, rightCameraPosition)
FIELDS(CameraFloorer, AdvancedSceneBehaviour, m_FloorData, m_SoftOffset, m_HardOffset)
FIELDS(CameraFloorerEntity, AdvancedSceneBehaviour, m_Floor, m_TransformsMin, m_TransformsMax)

CameraFloorer* CameraFloorer::Current() {
    return CameraControll::Instance ? CameraControll::Instance->Get<CameraFloorer>() : nullptr;
}

Rect CameraFloorer::GetFloorRect(int floor) const {
    // Limited gives 0 even when there are no floors, so the empty list has to be caught first.
    return m_FloorData.empty() ? Rect() : m_FloorData[static_cast<size_t>(Limited(floor))].floorRect;
}

void CameraFloorer::SetFloorRect(int floor, Rect rect) {
    // An unknown floor is ignored, not clamped as in GetFloorRect, so a wrong index can't
    // overwrite another floor's bounds.
    if (CanMoveToFloor(floor)) m_FloorData[static_cast<size_t>(floor)].floorRect = rect;
}

float CameraFloorer::GetPositionForFloor(int floor, FloorSide side) const {
    if (!CanMoveToFloor(floor)) return 0;
    const FloorData& data = m_FloorData[static_cast<size_t>(floor)];
    return side == FloorSide::Left ? data.leftCameraPosition : data.rightCameraPosition;
}

int CameraFloorer::GetFloorByPosition(Vector3 p) const {
    int nearest = 0;
    auto distance = [&](int floor) { return std::abs(GetFloorRect(floor).Center().y - p.y); };
    // The strict comparison leaves a tie to the lower floor: with centres at 0 and 10, a y of 5
    // gives floor 0. Without floors the result is 0 too.
    for (int floor = 1; CanMoveToFloor(floor); floor++)
        if (distance(floor) < distance(nearest)) nearest = floor;
    return nearest;
}

float CameraFloorer::LimitedXByCurFloor(float x) const {
    Rect floor = GetCurrentFloorRect();
    return std::min(std::max(x, floor.x + Margin), floor.Max().x - Margin);
}

float CameraFloorer::LimitedYByCurFloor(float x, float y) const {
    Rect floor = GetCurrentFloorRect();
    float min = floor.y, max = floor.Max().y;
    RunChilds<CameraFloorerEntity>([&](CameraFloorerEntity& entity) {
        // If several entities name this floor, the last one visited sets both bounds.
        if (entity.GetFloor() == m_CurrentFloor) {
            min = entity.GetMin(x);
            max = entity.GetMax(x);
        }
    });
    return std::min(std::max(y, min + Margin), max - Margin);
}

Vector3 CameraFloorer::LimitPositionForCamera(bool soft, Vector3 p) const {
    const CameraControll& camera = *CameraControll::Instance;
    // Half the view's width, taken at the initial size so that zooming doesn't shift the limits.
    // An aspect of 1.5 and a size of 5 give 7.5.
    float half = camera.GetAspectRation() * camera.GetInitialOrthoSize(), offset = soft ? m_SoftOffset : m_HardOffset;
    Rect floor = GetCurrentFloorRect();
    p.x = std::max(p.x, floor.x - offset + half);
    // On a floor from 0 to 40 with an offset of 0.5 and a half width of 7.5, x stays between 7 and
    // 33. If the floor is too narrow for both limits, this right one wins.
    p.x = std::min(p.x, floor.Max().x + offset - half);
    return p;
}

bool CameraFloorer::IsOutOfScreen(Vector3 p) const {
    const CameraControll& camera = *CameraControll::Instance;
    // Uses the present zoom, unlike the limits above, so the same point can give another result
    // after zooming.
    float half = camera.GetAspectRation() * camera.GetOrthoSize();
    Rect floor = GetCurrentFloorRect();
    return p.x + half > floor.Max().x || p.x - half < floor.x;
}

void CameraFloorerEntity::CreationStep() {
    // Positions are copied once, so markers that move later don't change the lines.
    for (Ref<SceneObject> marker : m_TransformsMin) m_Min.push_back(marker->Position().XY());
    for (Ref<SceneObject> marker : m_TransformsMax) m_Max.push_back(marker->Position().XY());
}

float CameraFloorerEntity::Calc(float x, const std::vector<Vector2>& points) {
    if (points.empty()) return 0;
    // Beyond its ends a line goes on flat at the height of the end marker.
    if (x <= points.front().x) return points.front().y;
    if (x >= points.back().x) return points.back().y;
    for (size_t i = 0; i + 1 < points.size(); i++) {
        Vector2 a = points[i], b = points[i + 1];
        // Two markers at the same x would mean dividing by zero, so the first one's height is
        // taken. Between (0, 1) and (4, 3), an x of 1 gives 1 + 0.25 * 2 = 1.5.
        if (a.x <= x && x <= b.x) return b.x == a.x ? a.y : Lerp(a.y, b.y, (x - a.x) / (b.x - a.x));
    }
    return 0;
}

COMPONENTS(CameraFloorer, CameraFloorerEntity)

} // namespace game
