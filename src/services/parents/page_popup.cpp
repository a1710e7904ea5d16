/*
 * Reports clicks of a page's close button as an event, and keeps the page's scroll position
 * meaningful whenever its layout is rebuilt.
 */
#include "services/parents/page_popup.h"

#include "engine/interface/layout.h"
#include "engine/objects/component_class.h"

namespace services {

FIELDS(PagePopup, Component, NonEmpty(_closeButton), _scroll)

PagePopup::Init::Init(PagePopup& backing, const Context& context)
    : _popupController(context.popupController)
    , _backing(&backing)
    , _scroll(backing._scroll.value().GetOrElse(Ref<ScrollView>()))
    , _onSkipPopup(context.onSkipPopup) {
    backing._closeButton->m_Clicked += [closed = _onCloseEvent] { closed.Push(Unit::_); };
}

void PagePopup::Init::Skip() const {
    if (_onSkipPopup) _onSkipPopup();
}

void PagePopup::Init::Reset() {
    UpdateContent();
    // 1 is the top. It is set after the rebuild, so that it applies to the new height.
    if (_scroll) _scroll->SetNormalizedAlong(Axis::Vertical, 1);
}

void PagePopup::Init::DeletePopup() {
    _backing->_closeButton->m_Clicked.Clear();
    tracker.Dispose();
}

// One pass is enough: a rebuild measures nested groups from the inside out.
void PagePopup::Init::UpdateContent() const {
    if (_scroll) Layout::RebuildNow(_backing->Host());
}

void PagePopup::Init::OnVisibilityChanged(Unit) {
    if (!_scroll) return;
    auto range = [this] { return _scroll->m_Content->Size().y - _scroll->Viewport().Size().y; };
    // Measured before the rebuild, while the old height still counts. With 1000 units to scroll, a
    // position of 0.75 is 250 from the top; if the range grows to 2000, the new position is 1 -
    // 250 / 2000 = 0.875.
    float scrolled = range() * (1 - Clamp01(_scroll->NormalizedAlong(Axis::Vertical)));
    UpdateContent();
    _scroll->SetNormalizedAlong(Axis::Vertical, range() > 0 ? 1 - Clamp01(scrolled / range()) : 1);
}

COMPONENTS(PagePopup)

} // namespace services
