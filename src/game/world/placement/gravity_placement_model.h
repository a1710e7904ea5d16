#pragma once

#include "game/world/landing/gravity_manager.h"
#include "game/world/objects/placement_model_base.h"

namespace game {

// Base of the models that follow a release. They collect nearby objects' offers to take the object instead of a fall.
class StandardStandardPostDragPlacementModel : public StandardDynamicPlacementModel {
public:
    StandardStandardPostDragPlacementModel();
};

// Drops the object to the ground below. From the first physics step until it lands, nothing can take the object.
class StandardGravityPlacementModel : public StandardStandardPostDragPlacementModel {
public:
    void Construct() override;
    void InstantFinalization() override;
    void PhysicsStep() override;
    void Destruct() override;
    void AllTweensFinished() override;
    bool IsLanding() const override { return true; }
    virtual void FallFinished();
    virtual void Finalization();
    void SlowDown();

protected:
    std::string Session() const;
    // Sets the landing place: `m_GravityResult`, `m_Position` and `m_PositionOnParent`.
    void SetLanding(const GravityManager::GravityFinalPosition& landing);
    void Fall();
    void Arrive();

    Vector3 m_Position;          // where it lands, in the world
    Vector3 m_PositionOnParent;  // the same for its new parent, which may be carried away meanwhile
    Vector3 m_Rotation, m_Scale; // to end with
    bool m_Locked = false;
    GravityManager::GravityFinalPosition m_GravityResult;
    float m_DownTime = 0; // seconds
};

class StandardForcedUnmountPlacementModelParams final : public PlacementModelBaseParams {
public:
    Vector3 Position; // in world space; the object lands below it
    explicit StandardForcedUnmountPlacementModelParams(Vector3 position)
        : Position(position) {}
};

// Drops the object to the ground below another point: an item that a character releases lands beside the character.
class StandardForcedUnmountPlacementModel final : public StandardGravityPlacementModel {
public:
    void Construct() override;
};

} // namespace game
