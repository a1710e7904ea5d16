#pragma once

#include "engine/basics/event.h"
#include "game/world/objects/placement_model_base.h"

namespace game {

class StandardMoveShrinkDestroyPlacementModelParams final : public PlacementModelBaseParams {
public:
    Ref<SceneObject> Parent; // null: the scene's root
    Action<> ActionEndDelegate;
    Vector3 m_Position, m_Rotation, m_Scale; // the final local values
    float m_Delay;                           // seconds

    StandardMoveShrinkDestroyPlacementModelParams(Ref<SceneObject> parent, Vector3 position, Vector3 rotation,
                                                  float scale, Action<> actionEndDelegate, float delay);
};

// Moves and shrinks the object, then destroys it.
class StandardMoveShrinkDestroyPlacementModel final : public StandardDynamicPlacementModel {
public:
    void Construct() override;
    void InstantFinalization() override { Finalization(); }
    void AllTweensFinished() override { Finalization(); }
    virtual void Finalization();

private:
    using Params = StandardMoveShrinkDestroyPlacementModelParams;
    void SetParent();
};

// Drops the object onto the tray that it was created above.
class MoveToZeroPlacementModel final : public PlacementModelBase {
public:
    void Construct() override;
    void InstantFinalization() override;

private:
    void Land();
    Vector3 m_Position;
};

} // namespace game
