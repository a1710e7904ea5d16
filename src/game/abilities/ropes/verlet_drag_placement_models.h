#pragma once

#include "game/world/drag/dragging_placement_model.h"

namespace game {

// The reach of a drag: m_Test stays within m_Distance of m_Origin.
class VerletDraggingPlacementModelParams final : public PlacementModelBaseParams {
public:
    Ref<SceneObject> m_Origin, m_Test;
    float m_Distance;

    VerletDraggingPlacementModelParams(Ref<SceneObject> o, Ref<SceneObject> t, float d)
        : m_Origin(o)
        , m_Test(t)
        , m_Distance(d) {}
};

// Drags an object within the reach that its control parameters give, without taking it from its parent.
class VerletDraggingPlacementModel : public StandardDraggingPlacementModel {
public:
    void Construct() override;
    void InputActionDown(Vector2 worldPos, int index) override;
    void DestroyDragObject() override {}
    // Scrolls as if the finger were within reach, so that the camera never leaves the object behind.
    void MoveCamera(Vector2 worldPos) override;
    void ProcessMovement(Vector3 mousePosition, bool instant) override;
    void LimitByDistance();

private:
    // Returns the point within reach that is nearest to `point`.
    Vector2 WithinReach(Vector2 point) const;

    Vector2 m_LastFinger; // at the last ProcessMovement
};

// Drags the tool of a MoveBackVerletDynamicBehaviourModel: below its home, but at the depth of dragged objects.
class MoveBackVerletDynamicDragPlacementModel : public VerletDraggingPlacementModel {
public:
    void Construct() override;
    void DestroyDragObject() override { StandardDraggingPlacementModel::DestroyDragObject(); }
    void ProcessMovement(Vector3 mousePosition, bool instant) override;

private:
    Vector2 m_CurOffset;
};

// Also starts the simulation of the tool's cord, from the shape in which it rested.
class MoveBackTakeFormDragPlacementModel : public MoveBackVerletDynamicDragPlacementModel {
public:
    void Construct() override;
};

} // namespace game
