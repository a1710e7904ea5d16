#pragma once

#include "game/world/drag/dragging_placement_model.h"

namespace game {

// Drags an object without reparenting it: a drawer, a lever. Give it to a behaviour model with `Add`.
class StandardStaticdraggingPlacementModel final : public StandardDraggingPlacementModel {
public:
    void InputActionDown(Vector2 worldPos, int index) override {
        m_Down = true;
        m_LastPosition = worldPos;
        NotifyDown(worldPos, index);
    }
    SceneObject* CreateDragParent(const std::string&) override { return &GetTransform(); }
    void RegisterInputDragging() override {}
    void DestroyDragObject() override {}
};

} // namespace game
