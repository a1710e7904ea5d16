/*
 * Limits horizontal scrolling to a band of the content. The first frame step turns the two edges
 * into normalized positions, `min` and `max`, and the late frame step pulls the position back
 * between them once the base view has moved. If the content is too narrow, the first step clears
 * `scrollingAllowed`, which EnableStep checks from then on.
 */
#include "library/interface/scrolling/scroll_rect_with_custom_clamping.h"

#include "engine/objects/scene_object.h"
#include "library/core/floats.h"
#include "library/core/log.h"

namespace library {

FIELDS(ScrollRectWithCustomClamping, ScrollView, _leftEdge, _rightEdge, _initialNormalizedPosition)

void ScrollRectWithCustomClamping::EnableStep() {
    if (scrollingAllowed) return ScrollView::EnableStep();
    Log::Debug(Host().Name() + " scroll rect disabled.");
}

void ScrollRectWithCustomClamping::FirstFrameStep() {
    SetNormalizedAlong(Axis::Horizontal, _initialNormalizedPosition);
    // Returning here leaves `min` and `max` both at 0.
    if (_rightEdge.x < _leftEdge.x)
        return Log::Error("Right edge is to the left of the left edge. " + ToText(_rightEdge.x) + " < " +
                          ToText(_leftEdge.x));
    float rectWidth = Get<Rectangle>()->Size().x * Host().LocalScale().x;
    float contentWidth = m_Content->Size().x * m_Content->Host().LocalScale().x * Viewport().Host().LocalScale().x;
    if (contentWidth < rectWidth) {
        const std::string& name = Host().Name();
        Log::Debug("Screen width > Content width of " + name + ". Disabling scroll rect of " + name + ".");
        max = 1;
        scrollingAllowed = false;
        return SetEnabled(false);
    }
    // The view's centre can move by `maxOffset` either way from the content's centre, and has to
    // stay half a view inside each edge. With a content of 3000, a view of 1000 and a left edge of
    // -1000, `maxOffset` is 1000 and `min` is (-500 + 1000) / 2000 = 0.25.
    float half = rectWidth / 2, maxOffset = contentWidth / 2 - half;
    min = InverseLerpUnclamped(_leftEdge.x + half, -maxOffset, maxOffset);
    max = InverseLerpUnclamped(_rightEdge.x - half, -maxOffset, maxOffset);
}

// Clamps after gliding, so that no frame shows what lies beyond an edge. A band narrower than the view has its `min`
// above its `max`, and rests at its left edge.
void ScrollRectWithCustomClamping::LateFrameStep() {
    ScrollView::LateFrameStep();
    float position = NormalizedAlong(Axis::Horizontal), allowed = std::max(min, std::min(position, max));
    if (allowed != position) SetNormalizedAlong(Axis::Horizontal, allowed);
}

COMPONENTS(ScrollRectWithCustomClamping)

} // namespace library
