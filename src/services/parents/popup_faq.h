#pragma once

#include "engine/tasks/task.h"
#include "services/language/localized.h"
#include "services/parents/page_popup.h"
#include "services/parents/rich_text_link_handler.h"

namespace services {

struct BoxGroupFilling {
    std::string header, textBlock;    // text keys
    bool needTextLinkHandler = false; // the text holds links
    RECORD(NoBase, header, textBlock, needTextLinkHandler)
};

// A question whose answer opens and closes at a tap.
class PopupPageBoxGroup final : public Component {
public:
    class Init final : public Object {
    public:
        Init(PopupPageBoxGroup& backing, const BoxGroupFilling& filling, Ref<IKidLock> kidLock);

        IRxObservable<Unit> visibilityChanged() const { return _visibilityChanged; }
        // Opens or closes the box at the start of the next frame.
        Task<> ChangeVisibility();
        void SetNewState(bool isTextExpanded) const;
        void OnLinkClicked(std::string id) { OpenLinkBehindGate(id, *kidLock); }
        void Delete() const { _backing->_button->m_Clicked.Clear(); }

    private:
        void AddLinkHandler();

        const Ref<PopupPageBoxGroup> _backing;
        const Subject<Unit> _visibilityChanged;
        const bool _needToAddLinkHandler;
        const Ref<IKidLock> kidLock;
        Ref<RichTextLinkHandler> _maybeLinkHandler; // added when the box first opens
    };

    void Fields(FieldList&) override;

private:
    Ref<Rectangle> _showHideRoot;
    Ref<Label> _headerText, _expandableText;
    Ref<LocalizedText> _headerLocalized, _expandableLocalized;
    Ref<SceneObject> _regularSymbol, _expandedSymbol; // shown while closed, and while open
    Ref<Button> _button;
};

// The page of questions and answers.
class PopupFAQ final : public PagePopup {
public:
    class Init final : public PagePopup::Init {
    public:
        Init(PopupFAQ& backing, const Context& context);
        void DeletePopup() override;

    private:
        std::vector<std::unique_ptr<PopupPageBoxGroup::Init>> _initializedBoxes;
    };

    PagePopupType GetPopupType() const override { return PagePopupType::FAQ; }
    std::unique_ptr<PagePopup::Init> Initialize(const Context& context) override;
    void Fields(FieldList&) override;

private:
    Ref<PopupPageBoxGroup> _boxGroupPrefab;
    Ref<SceneObject> _boxGroupRoot; // a vertical list
    std::vector<BoxGroupFilling> _boxGroups;
};

} // namespace services
