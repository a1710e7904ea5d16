/*
 * Prepares the pages of running text: sizes their letters for the screen and connects their links
 * and page buttons. `Initialize` runs on the copy, not on the template, and sets the sizes before
 * the controller's `Reset` lays the page out, so the layout measures the final letters. The link
 * subscriptions go into the page's tracker and end with it.
 */
#include "services/parents/text_pages.h"

#include "engine/objects/component_class.h"

namespace services {

FIELDS(TextPagePopup, PagePopup, _allLinkHandles)
OPERATIONS(TextPagePopup, PagePopup, FillRichTextLinks)
FIELDS(PopupPrivacyPolicy, TextPagePopup, _allTitles, _allRegularText, _allAdditionalText, _privoContainer, _titleSizes,
       _textSizes, _additionalTextSizes, _questionsButton, _termsButton)
FIELDS(PopupToS, TextPagePopup, _headerTextSize, _titleTextSize, _regularTextSize, NonEmpty(_header), _titles,
       _regularText)

template <class Range>
static void SetSizes(const Refs<Label>& labels, const Range& sizes, const PagePopup::Context& context) {
    // Sizes of 42 to 52 at a ratio of 0.5 give 47, for example. The lists must hold no empty
    // references.
    for (Ref<Label> label : labels) label->m_Size = static_cast<float>(sizes.Lerp(context.relativeAspectRatio));
}

TextPagePopup::Init::Init(TextPagePopup& backing, const Context& context)
    : PagePopup::Init(backing, context) {
    auto open = [kidLock = context.kidLock](const std::string& id) { OpenLinkBehindGate(id, *kidLock); };
    for (Ref<RichTextLinkHandler> handler : backing._allLinkHandles)
        tracker.Track(handler->onLinkClicked().Subscribe(open));
}

void TextPagePopup::FillRichTextLinks() {
    // Cleared first, because a handler that is listed twice would start the gate twice for one
    // tap.
    _allLinkHandles.clear();
    ForEach<RichTextLinkHandler>(In::ActiveBelow, [this](auto& handler) { _allLinkHandles.push_back(&handler); });
}

std::unique_ptr<PagePopup::Init> PopupPrivacyPolicy::Initialize(const Context& context) {
    SetSizes(_allTitles, _titleSizes, context);
    SetSizes(_allRegularText, _textSizes, context);
    SetSizes(_allAdditionalText, _additionalTextSizes, context);
    return std::make_unique<Init>(*this, context);
}

PopupPrivacyPolicy::Init::Init(PopupPrivacyPolicy& backing, const Context& context)
    : TextPagePopup::Init(backing, context) {
    LeadTo(PagePopupType::FAQ, backing._questionsButton);
    LeadTo(PagePopupType::ToS, backing._termsButton);
}

void PopupPrivacyPolicy::Init::LeadTo(PagePopupType type, const Ref<Button>& button) {
    // The click needs no check of its own while pages slide, since the controller ignores it then.
    if (button) button->m_Clicked += [controller = _popupController, type] { controller->ChainShowNewPopup(type); };
}

std::unique_ptr<PagePopup::Init> PopupToS::Initialize(const Context& context) {
    SetSizes({_header}, _headerTextSize, context);
    SetSizes(_titles, _titleTextSize, context);
    SetSizes(_regularText, _regularTextSize, context);
    // This `Init` is the one inherited from `TextPagePopup`, as the page adds no state to it.
    return std::make_unique<Init>(*this, context);
}

COMPONENTS(PopupPrivacyPolicy, PopupToS)

} // namespace services
