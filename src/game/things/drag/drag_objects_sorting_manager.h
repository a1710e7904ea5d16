#pragma once

#include "engine/basics/event.h"
#include "library/core/instance_scene_behaviour.h"

namespace game {

// Keeps the things that several fingers drag at once in a steady order of depth.
class DragObjectsSortingManager final : public InstanceSceneBehaviour<DragObjectsSortingManager> {
public:
    float ZetIntervals = -0.5f; // from one to the next
    Event<> OnRefresh;

    void Refresh();
    SceneObject* GetDraggingTransform() const { return m_DraggingTransform.Get(); }
    void Fields(FieldList&) override;

private:
    Ref<SceneObject> m_DraggingTransform; // near the camera; all drags are below it
};

} // namespace game
