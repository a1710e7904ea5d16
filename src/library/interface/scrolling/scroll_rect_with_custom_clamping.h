#pragma once

#include "engine/interface/scroll_view.h"
#include "layers.h"

namespace library {

// A horizontal scroll view that shows only the band between two edges of its content. It measures once, before its
// first frame, and disables itself for good if the content is narrower than the view.
class ScrollRectWithCustomClamping final : public ScrollView {
public:
    ScrollRectWithCustomClamping() { m_Horizontal = true, m_Vertical = false; }

    // Only x counts, from the content's centre.
    Vector2 leftEdge() const { return _leftEdge; }
    Vector2 rightEdge() const { return _rightEdge; }
    void leftEdge(Vector2 edge) { _leftEdge = edge; }
    void rightEdge(Vector2 edge) { _rightEdge = edge; }

    void EnableStep() override;
    void FirstFrameStep() override;
    void LateFrameStep() override;
    void Fields(FieldList&) override;

private:
    Vector2 _leftEdge{-1042.75f, 0}, _rightEdge{1042.75f, 0};
    float _initialNormalizedPosition = 0;

    float min = 0, max = 0; // the allowed normalized positions
    bool scrollingAllowed = true;
};

} // namespace library
