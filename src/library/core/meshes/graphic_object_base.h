#pragma once

#include "engine/basics/enum_names.h"
#include "engine/maths/vectors.h"
#include "library/core/advanced_scene_behaviour.h"

#include <vector>

namespace library {

// The changes that rebuild a shape at run time: none, movement of its points, or its colour settings.
enum class AutoRebuildType : int32_t { NoAuto, InputVertexPositionsUpdate, ColorUpdate };
ENUM_NAMES(AutoRebuildType, NoAuto, InputVertexPositionsUpdate, ColorUpdate)

// A shape whose points are other objects.
class GraphicObjectBase : public AdvancedSceneBehaviour {
public:
    std::vector<AutoRebuildType> m_AutoRebuilding;
    bool m_UseWorldPosition = false; // uses the points' world positions instead of their local ones

    // Returns the children, in order.
    virtual Refs<SceneObject> GetInputTransforms() const;
    // Fetches the point objects again. Returns true if their count has changed.
    bool PrepareInputCount();
    // Reads the points' positions. Returns true if one has moved or `dirty` is set.
    bool PrepareInputChangedPositions(bool dirty);

    void Fields(FieldList& list) override;

protected:
    Refs<SceneObject> m_Transforms;
    std::vector<Vector3> m_Input; // the points in local space; a destroyed point keeps its last position
};

} // namespace library
