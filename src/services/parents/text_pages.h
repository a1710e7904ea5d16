#pragma once

#include "library/core/ranges.h"
#include "services/parents/page_popup.h"
#include "services/parents/rich_text_link_handler.h"

namespace services {

// Base class of the pages of running text. Their links open behind the gate, and their letters grow with the length of
// the screen.
class TextPagePopup : public PagePopup {
public:
    class Init : public PagePopup::Init {
    public:
        Init(TextPagePopup& backing, const Context& context);
    };

    // For authors: lists the link handlers on the page's active objects.
    void FillRichTextLinks();
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;

private:
    Refs<RichTextLinkHandler> _allLinkHandles;
};

class PopupPrivacyPolicy final : public TextPagePopup {
public:
    class Init final : public TextPagePopup::Init {
    public:
        Init(PopupPrivacyPolicy& backing, const Context& context);

    private:
        void LeadTo(PagePopupType type, const Ref<Button>& button);
    };

    PagePopupType GetPopupType() const override { return PagePopupType::PrivacyPolicy; }
    std::unique_ptr<PagePopup::Init> Initialize(const Context& context) override;
    void Fields(FieldList&) override;

private:
    Refs<Label> _allTitles, _allRegularText, _allAdditionalText;
    Ref<SceneObject> _privoContainer; // a place for a publisher's seal; may be null
    MinMaxInt _titleSizes{42, 52}, _textSizes{37, 47}, _additionalTextSizes{35, 45};
    Ref<Button> _questionsButton, _termsButton; // may be null
};

class PopupToS final : public TextPagePopup {
public:
    PagePopupType GetPopupType() const override { return PagePopupType::ToS; }
    std::unique_ptr<PagePopup::Init> Initialize(const Context& context) override;
    void Fields(FieldList&) override;

private:
    MinMaxFloat _headerTextSize{55, 75}, _titleTextSize{40, 55}, _regularTextSize{35, 50};
    Ref<Label> _header;
    Refs<Label> _titles, _regularText;
};

} // namespace services
