#pragma once

#include "hospital/laboratory/virus_behaviour_model.h"

namespace hospital {

class VirusExperimentMachine;

// Rests in any holder but the tank. There it joins the current experiment, or waits for the next one to arrive.
class VirusIdleAfterSnapPlacementModel final : public PlacementModelBase {
public:
    void Construct() override;
};

// Base class of a germ's reactions to the experiments.
class VirusExperimentPlacementModel : public PlacementModelBase {
public:
    void Destruct() override;

protected:
    void React(VirusExperimentType type, ExpressionType expression);

    Ref<VirusEffector> m_Effector;
};

// Stays on its spot, which VirusExperimentIce moves.
class VirusIdleIcePlacementModel final : public VirusExperimentPlacementModel {
public:
    void Construct() override { React(VirusExperimentType::Ice, ExpressionType::Open); }
};

// Moves from one random point of the tank to the next.
class VirusRoamingPlacementModel : public VirusExperimentPlacementModel {
public:
    void FrameStep() override;
    void Destruct() override;

protected:
    void Roam(VirusExperimentType type, ExpressionType expression);
    virtual Vector2 DrawPoint() const;
    virtual float Speed() const = 0; // units a second
    Vector2 Here() const { return GetTransform().Position().XY(); }

    Vector2 m_MidPoint; // of the current leg
    float m_MidPointDistance = 0;

private:
    void PickPoint();

    std::optional<Vector2> m_NextPoint; // chosen in the first frame: during a load, the spots have yet to move
    Ref<VirusExperimentMachine> m_Machine;
};

// Swims: fastest in the middle of a leg.
class VirusIdleWaterPlacementModel final : public VirusRoamingPlacementModel {
public:
    void Construct() override { Roam(VirusExperimentType::Water, ExpressionType::Positive); }

private:
    Vector2 DrawPoint() const override;
    float Speed() const override;
};

// Dashes at a constant speed.
class VirusIdleElectricPlacementModel final : public VirusRoamingPlacementModel {
public:
    void Construct() override { Roam(VirusExperimentType::Electric, ExpressionType::Negative); }

private:
    float Speed() const override;
};

} // namespace hospital
