#pragma once

#include "game/world/objects/placement_model_base.h"

namespace game {

// "Selector": the object rests in the selection bar, at its bar scale and without physics bodies.
class SelectorPlacementModel final : public StandardDynamicPlacementModel {
public:
    // Returns the object's current model if it is of this class, otherwise null.
    static SelectorPlacementModel* Of(const SceneObject& object);
    // Switches the bodies of an object that enters or leaves the bar, and of everything that it carries.
    static void EnableBodies(const SceneObject& object, bool enabled);

    // Sets the slot, in the bar's local space. The object takes its depth at once and glides the rest of the way.
    void SetPosition(Vector3 position);

    void Construct() override;
    void InstantFinalization() override;
    void FrameStep() override;
    void Destruct() override;

private:
    bool m_Moves = false;
    Vector3 m_Position, m_Rotation, m_Scale; // local
};

} // namespace game
