/*
 * Pairs each point object with its last known position, so that a subclass can tell whether its
 * shape needs new buffers or only new coordinates. PrepareInputCount must run first:
 * PrepareInputChangedPositions loops over m_Input and uses the same index in m_Transforms.
 */
#include "library/core/meshes/graphic_object_base.h"

#include "engine/records/fields.h"
#include "library/core/transform_exts.h"

namespace library {

FIELDS(GraphicObjectBase, AdvancedSceneBehaviour, m_AutoRebuilding, m_UseWorldPosition)

Refs<SceneObject> GraphicObjectBase::GetInputTransforms() const { return Misc::GetChildTransforms(&Host()); }

bool GraphicObjectBase::PrepareInputCount() {
    m_Transforms = GetInputTransforms();
    if (m_Input.size() == m_Transforms.size()) return false;
    // Every entry restarts at zero, so the positions must be read again before they are used.
    m_Input.assign(m_Transforms.size(), {});
    return true;
}

bool GraphicObjectBase::PrepareInputChangedPositions(bool dirty) {
    Matrix toLocal = m_UseWorldPosition ? Host().ToLocal() : Matrix();
    for (size_t i = 0; i < m_Input.size(); i++) {
        Ref<SceneObject> point = m_Transforms[i];
        if (!point) continue;
        Vector3 at = m_UseWorldPosition ? toLocal.Point(point->Position()) : point->LocalPosition();
        // Once one point has moved, dirty stays set and the later points are copied without
        // comparison.
        if (!dirty && at == m_Input[i]) continue;
        m_Input[i] = at;
        dirty = true;
    }
    return dirty;
}

} // namespace library
