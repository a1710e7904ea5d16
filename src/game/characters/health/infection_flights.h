#pragma once

#include "engine/basics/event.h"
#include "engine/records/curve.h"
#include "game/world/objects/placement_model_base.h"

// The placement models of a sneezed germ. Each ends without a model; a save finishes it at once.
namespace game {

class InfectionTransferPlacementModelParams : public PlacementModelBaseParams {
public:
    Action<> FinishAction;       // may be null
    std::vector<Vector3> Points; // at least two, in world space
    float Speed = 1;             // units a second
    Curve SpeedOverLifetime;     // multiplies it
};

class InfectionTransferDeflectPlacementModelParams final : public InfectionTransferPlacementModelParams {
public:
    Vector3 Position;   // the centre of the protection
    float Distance = 0; // its radius
};

class InfectionTransferWallPlacementModelParams final : public PlacementModelBaseParams {
public:
    Action<> ActionEndDelegate; // may be null
    Vector3 Position;
};

// Flies from point to point, turning over once on the way.
class InfectionTransferPlacementModel : public PlacementModelBase {
public:
    void Construct() override;
    void InstantFinalization() override { Finalization(); }
    // Starts the leg from point `index` to the next.
    virtual void Traverse(int index);
    // Called in each frame of the flight.
    virtual void ProcessMethod() {}
    virtual void Finalization();

protected:
    int m_Index = 0; // of the point that it flies to
    std::vector<Vector3> m_Points;

private:
    void TraverseEnd();

    Vector3 m_TotalRotation; // degrees
};

// Flies like its base, but bounces off a circle round the target and fades.
class InfectionTransferDeflectPlacementModel final : public InfectionTransferPlacementModel {
public:
    void ProcessMethod() override;
    void Finalization() override;
};

// Flies straight to a point on a wall.
class InfectionTransferWallPlacementModel final : public PlacementModelBase {
public:
    void Construct() override;
    void InstantFinalization() override { Finalization(); }
    void Finalization();
};

} // namespace game
