/*
 * Shows a promotional picture as a popup and leads a confirmed tap to its link. Constructing an
 * Init fills the view; Show wraps the view's hide, show and close steps in a PopupWrapper and
 * hands it to the PopupManager. The buttons merely close the popup with true or false. That result
 * reaches the subscription made in Show, and OnConfirmed decides which gate, if any, stands before
 * Click.
 */
#include "services/promotion/promo_popup.h"

#include "engine/outside/addresses.h"
#include "library/futures/play_to_end.h"
#include "services/analytics/analytics.h"
#include "services/analytics/analytics_manager.h"
#include "services/popups/popup_manager.h"
#include "services/promotion/promo_settings.h"
#include "services/session/app_session_tracker.h"

namespace services {

FIELDS(PromoPopup, Component, NonEmpty(_image), NonEmpty(_closeButton), NonEmpty(_background), _downloadButtons,
       NonEmpty(_tweenShow), _buttonType, NonEmpty(_buttonVisualConttainer))

static void Report(const std::string& event, const std::string& pictureName) {
    Analytics::instance().LogEvent(event, {Analytics::Parameter::Create("image", pictureName)});
}

// After an update the popup opens before the analytics backend is ready, which would drop the event.
static Routine ReportShow(std::string pictureName) {
    while (!AnalyticsManager::IsReady()) co_yield NextFrame;
    Report("PromoPopup_Show", pictureName);
}

void PromoPopup::HideInstantly() {
    // The tween goes back to its start as well, so the next PlayShow begins from the hidden state.
    if (_tweenShow) _tweenShow->manager()->stopAndResetToStart();
    _background->Host().SetActive(false);
}

Future<Unit> PromoPopup::PlayShow(ITracker& tracker, Action<bool> close) {
    // The background is the parent of all that shows, so it must be active before the tween plays.
    // PlayClose just runs the tween backwards; HideInstantly deactivates the background.
    _background->Host().SetActive(true);
    UIButton::Data dismiss(Action<>([close] { close(false); })), confirm(Action<>([close] { close(true); }));
    _closeButton->Apply(dismiss, tracker);
    for (const Ref<UIButton>& button : _downloadButtons) button->Apply(confirm, tracker);
    return PlayToEnd(*_tweenShow->manager(), true);
}

Future<Unit> PromoPopup::PlayClose() { return PlayToEnd(*_tweenShow->manager(), false); }

PromoPopup::Init::Init(PromoPopup& backing, Ref<Sprite> sprite, ButtonType buttonType, bool showButtonVisual,
                       ShowAt showAt, Ref<IKidLock> kidLock)
    : backing(&backing)
    , buttonType(buttonType)
    , showAt(showAt)
    , kidLock(kidLock) {
    backing._image->m_Sprite = sprite;
    backing._buttonVisualConttainer->SetActive(showButtonVisual);
    backing._buttonType.SetInstant(buttonType, false);
}

bool PromoPopup::Init::ShouldShowAtStartup() const {
    // Tests one flag: a value of 3 has both flags and gives 3 & 1 = 1, while 2 & 1 = 0 means not
    // at startup.
    bool isWanted = (static_cast<int32_t>(showAt) & static_cast<int32_t>(ShowAt::Startup)) != 0;
    return isWanted && AppSessionTracker::instance().sessionCountForCurrentVersion() == 1;
}

bool PromoPopup::Init::ShowAtStartupIfNeeded(const Gate& setAccessGrantedDelegateKidLock) const {
    return ShouldShowAtStartup() && Show(setAccessGrantedDelegateKidLock);
}

bool PromoPopup::Init::Show(const Gate& setAccessGrantedDelegateKidLock) const {
    // Checked before the name is read and before anything is reported or scheduled, so false means
    // that nothing has happened.
    if (!backing->_image->m_Sprite) {
        Log::Error("Sprite was not set for `PromoPopup`! Skipping showing it.");
        return false;
    }
    std::string pictureName = backing->_image->m_Sprite->Name();
    backing->StartRoutine(ReportShow(pictureName));
    auto popup = ToPopup();
    PopupManager::Instance->ShowPopupNewSystem(popup);
    // The lambda copies the controller, because the result can arrive after this Init is gone.
    // Subscribers of the original still hear the click, as copies share onClick.
    Subscribe(popup->finalResultFuture(), [*this, pictureName, gate = setAccessGrantedDelegateKidLock](bool confirmed) {
        // Confirming a notice with OK just closes it, without an event on onClick.
        if (confirmed && buttonType != ButtonType::OK) OnConfirmed(pictureName, gate);
    });
    return true;
}

void PromoPopup::Init::OnConfirmed(const std::string& pictureName, const Gate& gate) const {
    Action<> click = [*this, pictureName] { Click(pictureName); };
    // A caller's gate goes before the link check, so it also receives clicks that have no link to
    // open. It may run the action later or not at all.
    if (gate) return gate(click);
    // With no link to guard, the click is passed on without asking the parents.
    if (!HasValidHttpLink()) return click();
    kidLock->SetAccessGrantedDelegate(click);
    kidLock->InitLock();
}

void PromoPopup::Init::Click(const std::string& pictureName) const {
    // Pushed before the link check, so listeners hear of a confirmed click even if no address
    // opens. The analytics event is limited to clicks with a link.
    onClick.Push(Unit());
    if (!HasValidHttpLink()) return;
    Report("PromoPopup_Click", pictureName);
    OpenAddress(VantPromoPopupConsts::clickUrl());
}

std::shared_ptr<PopupWrapper<bool>> PromoPopup::Init::ToPopup() const {
    // The three steps capture the view rather than this Init, so the popup doesn't depend on the
    // controller's lifetime.
    auto hide = [view = backing] { view->HideInstantly(); };
    auto show = [view = backing](ITracker& tracker, Action<bool> close) { return view->PlayShow(tracker, close); };
    auto close = [view = backing](const Option<bool>&) { return view->PlayClose(); };
    return std::make_shared<PopupWrapper<bool>>("PromoPopup", hide, show, close, false);
}

bool PromoPopup::Init::HasValidHttpLink() { return VantPromoPopupConsts::clickUrl().starts_with("http"); }

COMPONENTS(PromoPopup)

} // namespace services
