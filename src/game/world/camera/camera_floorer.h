#pragma once

#include "engine/maths/shapes.h"
#include "game/world/camera/floor_side.h"
#include "library/core/advanced_scene_behaviour.h"

#include <vector>

namespace game {

// Holds the floors' bounds, lowest first, and keeps the camera and dropped objects within them.
class CameraFloorer final : public AdvancedSceneBehaviour {
public:
    struct FloorData {
        Rect floorRect;
        float leftCameraPosition = 0, rightCameraPosition = 0; // where a visit begins, by the side chosen on the map
        void Fields(FieldList&);
    };

    // Returns the hospital camera's floorer; null outside the hospital.
    static CameraFloorer* Current();
    int GetCurrentFloor() const { return m_CurrentFloor; }
    void SwitchToFloor(int floor) { m_CurrentFloor = Limited(floor); }
    bool CanMoveToFloor(int floor) const { return floor >= 0 && floor < static_cast<int>(m_FloorData.size()); }
    Rect GetCurrentFloorRect() const { return GetFloorRect(m_CurrentFloor); }
    Rect GetFloorRect(int floor) const;
    void SetFloorRect(int floor, Rect rect);
    float GetPositionForFloor(int floor, FloorSide side) const;
    int GetFloorByPosition(Vector3 p) const;

    float LimitedXByCurFloor(float x) const;
    float LimitedYByCurFloor(float x, float y) const;
    // Clamps a camera position; with `soft`, to the wider limits that apply during a drag.
    Vector3 LimitPositionForCamera(bool soft, Vector3 p) const;
    bool IsOutOfScreen(Vector3 p) const;
    void Fields(FieldList&) override;

private:
    int Limited(int floor) const { return std::clamp(floor, 0, std::max(0, static_cast<int>(m_FloorData.size()) - 1)); }

    std::vector<FloorData> m_FloorData;
    float m_SoftOffset = 2, m_HardOffset = 0.5f; // how far the view may reach beyond a floor's ends
    int m_CurrentFloor = 0;
};

// Narrows the height range in which objects can lie on a floor, between a lower and an upper line of markers.
class CameraFloorerEntity final : public AdvancedSceneBehaviour {
public:
    void CreationStep() override;
    int GetFloor() const { return m_Floor; }
    float GetMin(float x) const { return Calc(x, m_Min); }
    float GetMax(float x) const { return Calc(x, m_Max); }
    static float Calc(float x, const std::vector<Vector2>& points);
    void Fields(FieldList&) override;

private:
    int m_Floor = 0;
    Refs<SceneObject> m_TransformsMin, m_TransformsMax; // from left to right
    std::vector<Vector2> m_Min, m_Max;
};

} // namespace game
