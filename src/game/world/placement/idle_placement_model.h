#pragma once

#include "game/world/objects/placement_model_base.h"

namespace game {

// Rests on the ground or a surface, and takes part in the depth ordering.
class StandardIdlePlacementModel : public StandardDynamicPlacementModel {
public:
    void Construct() override { StandardConstruct(); }
    void Destruct() override;
    virtual void RegisterToOrdering();
    virtual void UnregisterFromOrdering();
    void StandardConstruct() { RegisterToOrdering(); }
    void MoveToLocalPosition();
    // Call after the parent has moved.
    void RefreshByLocalPosition();

protected:
    Vector3 m_LocalPosition;
};

// Bobs an object up and down around its rest position.
class WaterPlacementClass {
public:
    void OnConstruct(PlacementModelBase& model);
    void OnUpdate(PlacementModelBase& model);
    void OnInstantFinalization(PlacementModelBase& model) { Place(model, 0); }
    void OnDestruct(PlacementModelBase& model);
    void SetSpeed(float s) { m_Speed = s; }
    void SetAmplitude(float a) { m_Amplitude = a; }

private:
    void Place(PlacementModelBase& model, float height) const;

    float m_Speed = 3; // radians a second
    float m_Amplitude = 0.05f;
    float m_Time = 0;
    Vector3 m_Position;          // where it rests, for what carries it
    float m_EffectIntensity = 0; // fades in
};

class StandardIdleOceanPlacementModel : public StandardIdlePlacementModel {
public:
    void Construct() override;
    void InstantFinalization() override { m_WaterClass.OnInstantFinalization(*this); }
    void FrameStep() override { m_WaterClass.OnUpdate(*this); }
    void Destruct() override;

protected:
    WaterPlacementClass m_WaterClass;
};

class StandardIdleCloudsPlacementModel final : public StandardIdleOceanPlacementModel {
public:
    void Construct() override;
};

} // namespace game
