#pragma once

#include "game/world/drag/gui_dragging_placement_model.h"
#include "game/world/placement/gravity_placement_model.h"
#include "game/world/placement/idle_placement_model.h"

#include <array>

// The states of a StandardInertionDynamicBehaviourModel.
namespace game {

// Measures the throw: the finger's fastest sideways step of the last three frames.
class StandardInertionrDragPlacementModel final : public InputObjForGUIDraggingPlacementModel {
public:
    void InputActionDown(Vector2 worldPos, int index) override;
    void InputActionStay(Vector2 worldPos) override;

private:
    float m_Position = 0; // the finger's last x
    std::array<float, 3> m_Inertions{};
    size_t m_Index = 0; // the step that is overwritten next
};

// Falls while drifting with the throw, so the landing place changes on the way.
class StandardInertionGravityPlacementModel final : public StandardGravityPlacementModel {
public:
    void Construct() override;
    void FrameStep() override;
    void FallFinished() override;
    void Destruct() override;

private:
    void FindLanding();

    float m_InertionDirection = 1;
    double m_FallStartTime = 0;
    bool m_Landed = false; // the landing turn is running
};

// Rolls on, slower in every physics step, until it stops or the ground ends. It is drawn between the last two steps.
class StandardInertionIdlePlacementModel : public StandardIdlePlacementModel {
public:
    void Construct() override;
    void InstantFinalization() override { FinalizeInertion(); }
    void PhysicsStep() override;
    void FrameStep() override;
    void Destruct() override;
    // Called in every frame of a roll with the speed as a fraction of the highest, from -1 to 1.
    virtual void PassInertionDif(float /*speed*/) {}
    virtual void FinalizeInertion();

protected:
    float m_Direction = 1; // -1 to the left
    float m_Inertion = 0;  // units a physics step, never negative

private:
    bool IsRolling() const;
    bool HasGroundAhead() const;
    float SpeedFraction() const;

    Vector3 m_PrevPosition, m_Position;         // game positions after the last two physics steps
    float m_PrevInertionF = 0, m_InertionF = 0; // speed fractions after them
};

} // namespace game
