#pragma once

#include "game/things/drag/dragging_placement_model.h"

namespace game {

// Moves an object under the finger without taking it out of its place in the scene: a drawer, a lever. A behaviour
// model gets it through `Add`.
class StandardStaticdraggingPlacementModel final : public StandardDraggingPlacementModel {
public:
    void InputActionDown(Vector2 worldPos, int index) override {
        m_Down = true;
        m_LastPosition = worldPos;
        TellDown(worldPos, index);
    }
    SceneObject* CreateDragParent(const std::string&) override { return &GetTransform(); }
    void RegisterInputDragging() override {}
    void DestroyDragObject() override {}
};

} // namespace game
