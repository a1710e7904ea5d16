/*
 * Splits each finger's drags between this view and its ancestors. The begin of a drag picks the
 * side by its main direction and records it in `routeToParent`, which the finger's later events
 * follow, so a drag that changes direction stays with the side that got it.
 */
#include "library/interface/scrolling/scroll_rect_extension.h"

#include "engine/interface/element_search.h"

namespace library {

void ScrollRectExtension::InvokeEventInParent(void (TakesDrag::*event)(const Pointer&), const Pointer& pointer) const {
    for (const SceneObject* ancestor = Host().Parent(); ancestor; ancestor = ancestor->Parent())
        Notify<TakesDrag>(*ancestor, [&](TakesDrag& handler) { (handler.*event)(pointer); });
}

void ScrollRectExtension::OnPotentialDrag(const Pointer& pointer) {
    // The direction isn't known yet, so both sides get the event.
    InvokeEventInParent(&TakesDrag::OnPotentialDrag, pointer);
    ScrollView::OnPotentialDrag(pointer);
}

void ScrollRectExtension::OnBeginDrag(const Pointer& pointer) {
    float across = std::abs(pointer.delta.x), down = std::abs(pointer.delta.y);
    // A tie passes neither test, so the view keeps the drag. In a view that scrolls only
    // vertically, a delta of (5, 2) goes to the ancestors and (2, 5) stays here.
    routeToParent[pointer.finger] = (!m_Horizontal && across > down) || (!m_Vertical && across < down);
    if (routeToParent[pointer.finger]) return InvokeEventInParent(&TakesDrag::OnBeginDrag, pointer);
    ScrollView::OnBeginDrag(pointer);
}

void ScrollRectExtension::OnDrag(const Pointer& pointer) {
    if (routeToParent[pointer.finger]) return InvokeEventInParent(&TakesDrag::OnDrag, pointer);
    ScrollView::OnDrag(pointer);
}

void ScrollRectExtension::OnEndDrag(const Pointer& pointer) {
    if (!routeToParent[pointer.finger]) return ScrollView::OnEndDrag(pointer);
    routeToParent[pointer.finger] = false;
    InvokeEventInParent(&TakesDrag::OnEndDrag, pointer);
}

COMPONENTS(ScrollRectExtension)

} // namespace library
