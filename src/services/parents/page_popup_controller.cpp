/*
 * Takes the pages through a cycle of phases over one dimmed background. A request waits for its
 * turn, copies the template of its type, slides the copy in and only then binds the taps that
 * close it. Closing slides the page out, destroys the copy and brings back the page saved last, or
 * else frees the turn for the oldest waiting request. `m_Phase` acts as the lock: a path that
 * takes the turn must lead to `BecomeFree` in the end, or later requests wait forever.
 */
#include "services/parents/page_popup_controller.h"

#include "engine/objects/world.h"
#include "engine/window/screen.h"
#include "library/core/log.h"
#include "library/futures/play_to_end.h"
#include "library/futures/tasks.h"
#include "library/tweens/tweener.h"

namespace services {

FIELDS(PopupBackgroundFade, Component, NonEmpty(_button), NonEmpty(_background), _maxBackgroundAlpha)
FIELDS(PagePopupController, Component, NonEmpty(_popupRoot), NonEmpty(_showHideAnimator), NonEmpty(_background),
       NonEmpty(_possiblePopupsHorizontal), NonEmpty(_possiblePopupsVertical), _minMaxAspectRatio)

static constexpr AnimatorName POPUP_SHOW = "Show", POPUP_HIDE = "Hide";

// ---- the background

void PopupBackgroundFade::CreationStep() {
    _button->m_Clicked += [closed = _onCloseEvent] { closed.Push(Unit::_); };
    _background->m_TakesTouches = false;
}

Task<> PopupBackgroundFade::Show(float duration) {
    _background->m_TakesTouches = true;
    return ChangeBackgroundAlpha(_maxBackgroundAlpha, duration);
}

Task<> PopupBackgroundFade::Hide(float duration) {
    _background->m_TakesTouches = false;
    return ChangeBackgroundAlpha(0, duration);
}

Task<> PopupBackgroundFade::ChangeBackgroundAlpha(float finishAlpha, float duration) {
    if (m_Fade) m_Fade->Dispose();
    // Starts from the present alpha, so a fade that cuts off another goes on from where that one
    // stopped, say from 0.3 to 0.6, without a jump.
    auto fade = Tweener<>::tweenColorAlpha(_background, _background->m_Color.a, finishAlpha, Eases::quadOut, duration);
    m_Fade = TweenManagerExts::managed(fade, TweenManagerLifetime(*this), TweenTime::OnUpdateUnscaled, 0);
    co_await ToTask(PlayToEnd(*m_Fade, true));
}

// ---- the controller

Ref<PagePopupController::Init> PagePopupController::Initialize(Ref<IKidLock> kidLock) {
    m_Init = std::make_unique<Init>(*this, kidLock);
    return init();
}

PagePopupController::Init::Init(PagePopupController& backing, Ref<IKidLock> kidLock)
    : _backing(&backing)
    , kidLock(kidLock) {
    Vector2 screen = Screen::Size();
    float ratio = std::max(screen.x, screen.y) / std::min(screen.x, screen.y);
    // With the default range, a 1920 x 1080 screen has the ratio 1.7778 and gives (1.7778 -
    // 1.3333) / 1 = 0.4444, whichever way it is held.
    _currentRelativeAspectRatio = backing._minMaxAspectRatio.InverseLerp(ratio);
    backing._possiblePopups = screen.x > screen.y ? backing._possiblePopupsHorizontal : backing._possiblePopupsVertical;
}

PagePopupController::Init::~Init() {
    popupOpenTracker.Dispose();
    m_BackKeyTracker.Dispose();
}

// Logs an error if there is none.
Ref<PagePopup> PagePopupController::Init::FindTemplate(PagePopupType type) const {
    for (Ref<PagePopup> page : _backing->_possiblePopups)
        if (page && page->type() == type) return page;
    Log::Error("Popup for type " + ToText(type) + " not found");
    return nullptr;
}

void PagePopupController::Init::ShowPopup(PagePopupType type, Action<> onComplete, Action<> onSkipped) {
    ShowInTurn(type, std::move(onComplete), std::move(onSkipped)).Forget();
}

Task<> PagePopupController::Init::ShowInTurn(PagePopupType type, Action<> onComplete, Action<> onSkipped) {
    co_await WaitUntilFree();
    Ref<PagePopup> original = FindTemplate(type);
    if (!original) co_return BecomeFree();
    PopupData page = CreatePage(*original, std::move(onComplete), std::move(onSkipped));
    // A page that was put aside for this one must return. If there is none, this call frees the
    // turn.
    if (!page.init) co_return ShowSavedPopup();
    co_await PlayShowAnimations(page);
}

PagePopupController::Init::PopupData PagePopupController::Init::CreatePage(const PagePopup& original,
                                                                           Action<> onComplete, Action<> onSkipped) {
    PagePopup& page = World::Copy(original, _backing->_popupRoot.Get());
    try {
        PopupData created{&page, page.Initialize({this, _currentRelativeAspectRatio, kidLock, std::move(onComplete),
                                                  std::move(onSkipped)})};
        created.init->Show();
        created.init->Reset();
        return created;
    } catch (const std::exception&) {
        Log::Exception(std::current_exception());
        // The copy already stands in the scene and would stay there with no `Init` to close it.
        World::Destroy(&page.Host());
        return {};
    }
}

Task<> PagePopupController::Init::PlayShowAnimations(PopupData newPopup) {
    m_Phase = Phase::Showing;
    _currentPopup = newPopup;
    // A page that was put aside leaves its back key registered, so the old registration goes
    // before the new one is made.
    m_BackKeyTracker.Dispose();
    BackManager::RegisterWhile(m_BackKeyTracker, Action<>(this, &Init::SkipCurrentPopup));

    float seconds = Animate(POPUP_SHOW);
    Task<> fade = _backing->_background->Show(seconds);
    co_await After(seconds);
    co_await fade;

    m_Phase = Phase::Open;
    popupOpenTracker.Track(
        _backing->_background->onCloseEvent().Subscribe([this](Unit) { OnCloseButtonPressed().Forget(); }));
    popupOpenTracker.Track(newPopup.init->onCloseEvent().Subscribe([this](Unit) { SkipCurrentPopup(); }));
}

void PagePopupController::Init::SkipCurrentPopup() {
    if (m_Phase != Phase::Open) return;
    // Closing resets `_currentPopup`, so this copy keeps the page's state alive for `Skip`.
    auto page = _currentPopup.init;
    OnCloseButtonPressed().Forget();
    page->Skip();
}

Task<> PagePopupController::Init::OnCloseButtonPressed() {
    co_await CloseCurrentPopup(true);
    _currentPopup.init->DeletePopup();
    World::Destroy(&_currentPopup.popup->Host());
    _currentPopup = {};
    m_BackKeyTracker.Dispose();
    ShowSavedPopup();
}

void PagePopupController::Init::ShowSavedPopup() {
    if (_savedPopups.empty()) return BecomeFree();
    // The newest comes first: if page A made way for B and B for C, closing C shows B, and closing
    // B shows A. The phase doesn't pass through `Free` here, so no waiting request slips in
    // between.
    PopupData saved = _savedPopups.back();
    _savedPopups.pop_back();
    saved.init->Show();
    saved.init->Reset();
    PlayShowAnimations(saved).Forget();
}

// Not a coroutine: the phase changes and the close bindings go before the caller has a task to
// wait for, so a second tap can't start a second close.
Task<> PagePopupController::Init::CloseCurrentPopup(bool needHideFade) {
    m_Phase = Phase::Closing;
    popupOpenTracker.Dispose();
    float seconds = Animate(POPUP_HIDE);
    // Not awaited, because the fade of the next page may interrupt it, and then its task never
    // finishes.
    if (needHideFade) _backing->_background->Hide(seconds).Forget();
    return After(seconds);
}

void PagePopupController::Init::ChainShowNewPopup(PagePopupType type) {
    if (!_currentPopup.init) return ShowPopup(type, nullptr, nullptr);
    // The template is looked up before the open page is put aside, so an unknown type leaves that
    // page standing.
    if (m_Phase == Phase::Open && FindTemplate(type)) SuspendFor(type).Forget();
}

Task<> PagePopupController::Init::SuspendFor(PagePopupType type) {
    _savedPopups.push_back(_currentPopup);
    co_await CloseCurrentPopup(false);
    _currentPopup.init->Hide();
    // `ShowPopup` waits for `Free`, and nothing else would end the turn of a page that is only
    // hidden.
    BecomeFree();
    ShowPopup(type, nullptr, nullptr);
}

// Returns the animation's length in seconds.
float PagePopupController::Init::Animate(AnimatorName trigger) const {
    _backing->_showHideAnimator->SetTrigger(trigger);
    // Read right after the trigger, this may still be the length of the state that is being left,
    // so the states must be equally long.
    return _backing->_showHideAnimator->StateLength(0);
}

Task<> PagePopupController::Init::WaitUntilFree() {
    if (m_Phase != Phase::Free) co_await m_Waiting.emplace_back().GetTask();
    m_Phase = Phase::Showing;
}

// Lets the oldest waiting request go on, inside this call.
void PagePopupController::Init::BecomeFree() {
    m_Phase = Phase::Free;
    if (m_Waiting.empty()) return;
    TaskSource<> next = m_Waiting.front();
    // Removed before it is resumed: a request whose template is missing comes back here at once,
    // and must then find the next one at the front.
    m_Waiting.pop_front();
    next.Succeed();
}

COMPONENTS(PopupBackgroundFade, PagePopupController)

} // namespace services
