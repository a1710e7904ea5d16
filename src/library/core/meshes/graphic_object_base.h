#pragma once

#include "engine/basics/enum_names.h"
#include "engine/maths/vectors.h"
#include "library/core/advanced_scene_behaviour.h"

#include <vector>

namespace library {

// What a shape follows while the game runs: nothing, the objects that are its points, or its colour settings.
enum class AutoRebuildType : int32_t { NoAuto, InputVertexPositionsUpdate, ColorUpdate };
ENUM_NAMES(AutoRebuildType, NoAuto, InputVertexPositionsUpdate, ColorUpdate)

// A shape whose points are other objects.
class GraphicObjectBase : public AdvancedSceneBehaviour {
public:
    std::vector<AutoRebuildType> m_AutoRebuilding;
    bool m_UseWorldPosition = false; // follows the points' places in the world, not those below their own parents

    // The children, in their order.
    virtual Refs<SceneObject> GetInputTransforms() const;
    // Takes the points anew. True when their number has changed.
    bool PrepareInputCount();
    // Takes their places. True when one has moved, or `dirty` was.
    bool PrepareInputChangedPositions(bool dirty);

    void Fields(FieldList& list) override;

protected:
    Refs<SceneObject> m_Transforms;
    std::vector<Vector3> m_Input; // their places on this object; one that is destroyed keeps its last
};

} // namespace library
