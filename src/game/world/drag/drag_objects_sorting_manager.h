#pragma once

#include "engine/basics/event.h"
#include "library/core/instance_scene_behaviour.h"

namespace game {

// Keeps objects that are dragged at the same time in a stable depth order.
class DragObjectsSortingManager final : public InstanceSceneBehaviour<DragObjectsSortingManager> {
public:
    float ZetIntervals = -0.5f; // depth between one drag and the next
    Event<> OnRefresh;

    void Refresh();
    SceneObject* GetDraggingTransform() const { return m_DraggingTransform.Get(); }
    void Fields(FieldList&) override;

private:
    Ref<SceneObject> m_DraggingTransform; // near the camera; the parent of all drags
};

} // namespace game
