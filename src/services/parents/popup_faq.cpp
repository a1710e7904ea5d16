/*
 * Builds the list of questions from the serialized entries, one copy of the box prefab for each,
 * and lets a tap open or close the answer. A box switches its own objects first and then pushes
 * `visibilityChanged`, on which the page lays itself out again and holds its scroll position.
 * Links in an answer lead through the gate.
 */
#include "services/parents/popup_faq.h"

#include "engine/interface/layout_component.h"
#include "engine/objects/world.h"

namespace services {

FIELDS(PopupPageBoxGroup, Component, NonEmpty(_showHideRoot), NonEmpty(_headerText), NonEmpty(_expandableText),
       NonEmpty(_headerLocalized), NonEmpty(_expandableLocalized), NonEmpty(_regularSymbol), NonEmpty(_expandedSymbol),
       NonEmpty(_button))
FIELDS(PopupFAQ, PagePopup, NonEmpty(_boxGroupPrefab), NonEmpty(_boxGroupRoot), _boxGroups)

static constexpr float BottomOffsetHeight = 50;

// ---- a box

PopupPageBoxGroup::Init::Init(PopupPageBoxGroup& backing, const BoxGroupFilling& filling, Ref<IKidLock> kidLock)
    : _backing(&backing)
    , _needToAddLinkHandler(filling.needTextLinkHandler)
    , kidLock(kidLock) {
    backing._headerLocalized->ReTranslateWithKey(filling.header);
    backing._expandableLocalized->ReTranslateWithKey(filling.textBlock);
    backing._button->m_Clicked += [self = Ref(this)] { self->ChangeVisibility().Forget(); };
}

Task<> PopupPageBoxGroup::Init::ChangeVisibility() {
    co_await AfterTimeUpdate();
    if (!_backing) co_return;
    // The root's active flag is the record of whether the box is open. There is no second flag
    // that would have to be kept in step with it.
    SetNewState(!_backing->_showHideRoot->Host().ActiveSelf());
    _visibilityChanged.Push(Unit::_);
    // Done once, at the first toggle. Another handler on the same label would report each tap a
    // second time.
    if (_needToAddLinkHandler && !_maybeLinkHandler) AddLinkHandler();
}

void PopupPageBoxGroup::Init::AddLinkHandler() {
    _backing->_expandableText->m_TakesTouches = true;
    _maybeLinkHandler = &_backing->_expandableText->Host().Add<RichTextLinkHandler>();
    _maybeLinkHandler->onLinkClicked().Subscribe(Action<std::string>(this, &Init::OnLinkClicked));
}

void PopupPageBoxGroup::Init::SetNewState(bool isTextExpanded) const {
    _backing->_showHideRoot->Host().SetActive(isTextExpanded);
    _backing->_regularSymbol->SetActive(!isTextExpanded);
    _backing->_expandedSymbol->SetActive(isTextExpanded);
}

// ---- the page

std::unique_ptr<PagePopup::Init> PopupFAQ::Initialize(const Context& context) {
    return std::make_unique<Init>(*this, context);
}

PopupFAQ::Init::Init(PopupFAQ& backing, const Context& context)
    : PagePopup::Init(backing, context) {
    SceneObject& root = *backing._boxGroupRoot;
    for (const BoxGroupFilling& filling : backing._boxGroups) {
        PopupPageBoxGroup& copy = World::Copy(*backing._boxGroupPrefab, &root);
        auto box = std::make_unique<PopupPageBoxGroup::Init>(copy, filling, context.kidLock);
        tracker.Track(box->visibilityChanged().Subscribe(Action<Unit>(this, &Init::OnVisibilityChanged)));
        // The button's click handler refers to the box by its address, so the boxes are held by
        // pointer and stay in place when the vector grows.
        _initializedBoxes.push_back(std::move(box));
    }
    SceneObject& spacer = World::Create("BottomOffset", &root);
    spacer.Add<Rectangle>().SetHeight(BottomOffsetHeight);
    spacer.Add<LayoutElement>().m_Min.y = BottomOffsetHeight; // the list sets its children's heights
}

void PopupFAQ::Init::DeletePopup() {
    PagePopup::Init::DeletePopup();
    // The click handlers refer to the boxes, so they are cleared before the boxes are destroyed.
    for (const auto& box : _initializedBoxes) box->Delete();
    _initializedBoxes.clear();
}

COMPONENTS(PopupPageBoxGroup, PopupFAQ)

} // namespace services
