/*
 * Shows a privacy card as a popup, and binds a separate button that opens the privacy page
 * directly. Init::Show hands the card to PopupManager inside a PopupWrapper, which calls PlayShow
 * and PlayClose and ends with a bool. Once that result arrives, the card is destroyed, and either
 * the page opens or the caller's action runs.
 */
#include "services/popups/intro_privacy.h"

#include "library/futures/play_to_end.h"
#include "services/popups/popup_manager.h"
#include "services/preferences/preferences_utils.h"

namespace services {

FIELDS(IntroPrivacyPopup, Component, NonEmpty(_closeButton), NonEmpty(_background), NonEmpty(_tweenShow),
       NonEmpty(_showPrivacyButton))
FIELDS(IntroPrivacyPolicyButton, Component, NonEmpty(_button))

bool IntroPrivacyPopup::wasShown() { return PreferencesUtils::GetBool(WAS_SHOWN_KEY, false); }
void IntroPrivacyPopup::wasShown(bool value) { PreferencesUtils::SetBool(WAS_SHOWN_KEY, value); }

Future<Unit> IntroPrivacyPopup::PlayShow(ITracker& tracker, Action<bool> close) {
    UIButton::Data dismiss(Action<>([close] { close(false); })), openPage(Action<>([close] { close(true); }));
    _closeButton->Apply(dismiss, tracker);
    _background->Apply(dismiss, tracker);
    _showPrivacyButton->Apply(openPage, tracker);
    // PlayClose switches this off, so a card that was set aside needs it switched on again when it
    // returns.
    _background->Host().SetActive(true);
    return PlayToEnd(*_tweenShow->manager(), true);
}

Future<Unit> IntroPrivacyPopup::PlayClose() {
    // Also runs for a card that is only set aside, because ToPopup's close function ignores its
    // argument.
    wasShown(true);
    _background->Host().SetActive(false);
    return PlayToEnd(*_tweenShow->manager(), false);
}

std::shared_ptr<PopupWrapper<bool>> IntroPrivacyPopup::Init::ToPopup() const {
    auto hide = [card = _backing] { card->HideInstantly(); };
    auto show = [card = _backing](ITracker& tracker, Action<bool> close) { return card->PlayShow(tracker, close); };
    auto close = [card = _backing](const Option<bool>&) { return card->PlayClose(); };
    // The default result false makes the back key a plain dismissal, which doesn't open the page.
    return std::make_shared<PopupWrapper<bool>>("IntroPrivacyPopup", hide, show, close, false);
}

void IntroPrivacyPopup::Init::Show(Action<> actionOnClose) const {
    auto popup = ToPopup();
    PopupManager::Instance->ShowPopupNewSystem(popup);
    Subscribe(popup->finalResultFuture(), [*this, actionOnClose](bool open) {
        // The result arrives after the wrapper's last hideInstantly, which still needs the card.
        World::Destroy(&_backing->Host());
        if (open)
            _popupController->ShowPopup(PagePopupType::PrivacyPolicy, nullptr, actionOnClose);
        else if (actionOnClose)
            actionOnClose();
    });
}

IntroPrivacyPolicyButton::Init::Init(IntroPrivacyPolicyButton& backing, Ref<PagePopupController::Init> popupController)
    : _popupController(popupController) {
    // The handler holds a copy of this Init, so it doesn't depend on the caller keeping the
    // original.
    backing._button->m_Clicked += [*this] { ShowPrivacyPolicy(); };
}

void IntroPrivacyPolicyButton::Init::ShowPrivacyPolicy() const {
    _popupController->ShowPopup(PagePopupType::PrivacyPolicy, nullptr, nullptr);
}

COMPONENTS(IntroPrivacyPopup, IntroPrivacyPolicyButton)

} // namespace services
