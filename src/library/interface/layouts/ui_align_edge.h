#pragma once

#include "engine/interface/rectangle.h"
#include "layers.h"

namespace library {

// Moves its rectangle sideways, once before its first frame, so that one of its edges lines up with the target's.
class UIAlignEdge final : public Component {
public:
    enum class Edge { Left, Right };

    Ref<Rectangle> target;
    Edge thisEdge = Edge::Left, targetEdge = Edge::Left;

    void AlignToTarget();
    // Returns the world x of the edge's middle.
    static float GetWorldEdgePosition(const Rectangle& rect, Edge edge);

    void FirstFrameStep() override { AlignToTarget(); }
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;
};
ENUM_NAMES(UIAlignEdge::Edge, Left, Right)

} // namespace library
