#pragma once

#include "engine/interface/button.h"
#include "engine/interface/scroll_view.h"
#include "library/core/serialized_values.h"
#include "library/reactive/subject.h"
#include "library/reactive/trackers.h"
#include "library/values/unit.h"
#include "services/parents/kid_lock.h"

namespace services {

enum class PagePopupType : int32_t { None, ToS, FAQ, PrivacyPolicy };
ENUM_NAMES(PagePopupType, None, ToS, FAQ, PrivacyPolicy)

class IPopupController : public Object {
public:
    // Replaces the open page by another. The replaced page returns when the new one closes.
    virtual void ChainShowNewPopup(PagePopupType type) = 0;
};

// Base class of the pages that `PagePopupController` shows.
class PagePopup : public Component {
public:
    // What the controller hands to every page. The actions may be null.
    struct Context {
        Ref<IPopupController> popupController;
        float relativeAspectRatio = 0; // from 0 on a 4:3 screen to 1 on a 21:9 screen
        Ref<IKidLock> kidLock;
        Action<> onCompletePopup; // for a page with a task to complete
        Action<> onSkipPopup;     // runs when the close button closes the page
    };

    // The state of one shown page. The controller owns it.
    class Init : public Object {
    public:
        Init(PagePopup& backing, const Context& context);
        ~Init() override { tracker.Dispose(); }

        // Pushed at every click of the close button, also while the controller ignores it.
        IRxObservable<Unit> onCloseEvent() const { return _onCloseEvent; }
        // Runs `onSkipPopup`. The controller calls this for the click that closes the page.
        void Skip() const;

        // Lays the page out and scrolls to its top.
        virtual void Reset();
        virtual void Hide() { _backing->Host().SetActive(false); }
        virtual void Show() { _backing->Host().SetActive(true); }
        virtual void DeletePopup();

        void UpdateContent() const;
        // Keeps the distance scrolled from the top after a part of the page has opened or closed.
        void OnVisibilityChanged(Unit);

    protected:
        DisposableTracker tracker; // disposed by DeletePopup
        const Ref<IPopupController> _popupController;

    private:
        const Ref<PagePopup> _backing;
        const Ref<ScrollView> _scroll; // null if the page doesn't scroll
        const Subject<Unit> _onCloseEvent;
        const Action<> _onSkipPopup;
    };

    PagePopupType type() const { return GetPopupType(); }
    virtual PagePopupType GetPopupType() const { return PagePopupType::None; }
    virtual std::unique_ptr<Init> Initialize(const Context& context) { return std::make_unique<Init>(*this, context); }
    void Fields(FieldList&) override;

private:
    Ref<Button> _closeButton;
    SerializedOption<Ref<ScrollView>> _scroll;
};

} // namespace services
