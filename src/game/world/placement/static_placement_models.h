#pragma once

#include "game/world/objects/placement_model_base.h"

namespace game {

// Forwards the touch to the components of a fixed object: a door, a switch, a machine.
class StandardStaticPlacementModelBase : public PlacementModelBase {
public:
    void InputActionDown(Vector2 worldPos, int index) override;
    void InputActionStay(Vector2 worldPos) override;
    void InputActionUp(Vector2 worldPos) override;
    void InstantFinalization() override;

private:
    bool m_Held = false;
    Vector2 m_Position; // of the finger
};

// Also lets the same finger move the camera, unless the object keeps it.
class StandardStaticByPassPlacementModel final : public StandardStaticPlacementModelBase {
public:
    bool ByPassToCamera() override { return !KeepsFinger(); }
};

// Sits in a holder or on a body part, which carries it.
class StandardSittingModelBase : public PlacementModelBase {
public:
    void RefreshActionAnimation() override;
};

// Forwards the touch, and locks out other fingers meanwhile.
class StandardPassInputPlacementModel final : public StandardDynamicPlacementModel {
public:
    void Construct() override;
    void InputActionDown(Vector2 worldPos, int index) override;
    void InputActionStay(Vector2 worldPos) override;
    void InputActionUp(Vector2 worldPos) override;
    void InstantFinalization() override;
    bool ByPassToCamera() override { return !KeepsFinger(); }

private:
    void EndTouch();
    Vector2 m_Position;
};

} // namespace game
