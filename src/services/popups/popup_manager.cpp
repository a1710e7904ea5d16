/*
 * Keeps one popup current, on top of a linked stack of those it displaced. ShowPopupNewSystem
 * presents a popup at once if none is current or the current one has its result; otherwise the
 * newcomer waits until the current one is hidden. When the current popup ends, the nearest
 * displaced one without a result returns. Stock popups take the same path, as wrappers around
 * scene objects.
 */
#include "services/popups/popup_manager.h"

#include "library/futures/clicks.h"
#include "library/futures/tasks.h"
#include "library/values/impossible_case.h"

namespace services {

FIELDS(PopupManager, AdvancedSceneBehaviour, NonEmpty(_noInternetError), NonEmpty(_noAdAvailableError),
       NonEmpty(_background))

void PopupManager::CreationStep() {
    InstanceSceneBehaviour::CreationStep();
    DisableAll();
}

void PopupManager::ShowPopupNewSystem(const Handler& newPopup) {
    auto scheduled = std::make_shared<Scheduled>(newPopup, m_Current);
    if (!m_Current) {
        Log::Debug("PopupManager: Showing popup: " + newPopup->debugName());
        return Present(scheduled);
    }
    Handler current = m_Current->popup;
    Log::Debug("PopupManager: Schedule showing popup: " + newPopup->debugName() +
               ". Now closing: " + current->debugName());
    // A caller may schedule the next popup from the result of the current one, which is hidden by then.
    if (current->hasResult()) return Present(scheduled);
    // The list owns the waiting entry, since the subscription holds it only weakly. Erasing it
    // below doubles as the check that it is still wanted, so an entry is presented at most once.
    m_Waiting.push_back(scheduled);
    Subscribe(current->DisableTemporarily(), [self = Ref(this), waiting = std::weak_ptr(scheduled)](Unit) {
        auto next = waiting.lock();
        if (self && std::erase(self->m_Waiting, next)) self->Present(next);
    });
}

void PopupManager::Present(const std::shared_ptr<Scheduled>& scheduled) {
    scheduled->popup->ShowPopup();
    SetCurrent(scheduled);
    // Subscribed after SetCurrent, because the handler compares the ended popup with m_Current.
    Subscribe(scheduled->popup->ended(), [self = Ref(this), weak = std::weak_ptr(scheduled)](Unit) {
        auto closed = weak.lock();
        if (!self || !closed) return;
        if (!closed->displaced) Log::Debug("PopupManager: Now closing: " + closed->popup->debugName());
        // They differ if a waiting popup was presented first: the wrapper reports that it is
        // hidden before it completes its final result.
        if (closed == self->m_Current) self->RestoreDisplaced();
    });
}

// Skips displaced popups that have given their result meanwhile.
void PopupManager::RestoreDisplaced() {
    // With C over B over A, and B already answered, the end of C brings back A. If the walk
    // reaches null, no popup is current.
    auto pending = m_Current->displaced;
    while (pending && pending->popup->hasResult()) pending = pending->displaced;
    SetCurrent(pending);
    // Needs no new subscription: the one from Present still stands, as ended() completes with a
    // result and not at a mere hiding.
    if (pending) pending->popup->ShowPopup();
}

void PopupManager::SetCurrent(std::shared_ptr<Scheduled> scheduled) {
    m_Current = std::move(scheduled);
    // The observable value is set together with m_Current, so the two must change only through
    // here.
    _maybeCurrentPopupRx.value(m_Current ? Option<Handler>::Some(m_Current->popup) : None::_);
}

Option<Future<Unit>> PopupManager::CloseCurrentPopup() {
    return maybeCurrentPopup().Map([](const Handler& popup) { return popup->CloseWithoutResult(); });
}

// ---- stock popups

void PopupManager::DisableAll() {
    _noInternetError->SetActive(false);
    _noAdAvailableError->SetActive(false);
    SetBgActive(false);
}

PopupManager::StockPopup PopupManager::SimpleSceneObjectBasedPopup(SceneObject& go, PopupManager& pm) {
    auto setActive = [object = Ref(&go), manager = Ref(&pm)](bool active) {
        object->SetActive(active);
        manager->SetBgActive(active);
    };
    auto show = [setActive, background = pm.background()](ITracker& tracker, Action<Unit> close) {
        setActive(true);
        subscribeForOneEvent(ToRxObservable(*background, tracker), tracker, close);
        return Future<>::unit();
    };
    // Nothing to animate: the wrapper calls the hide function right after this, and that switches
    // off the object and the background.
    auto closeAtOnce = [](const Option<Unit>&) { return Future<>::unit(); };
    return std::make_shared<PopupWrapper<Unit>>(
        go.Name(), [setActive] { setActive(false); }, show, closeAtOnce, Unit::_);
}

PopupManager::StockPopup PopupManager::GetPopup(PopupType popupType) {
    switch (popupType) {
    case PopupType::NoInternet: return NoInternetPopup();
    case PopupType::NoAdAvailable: return NoAdAvailablePopup();
    }
    throw ImpossibleCaseError(popupType);
}

Task<> PopupManager::ShowPopup(PopupType popupType) {
    StockPopup popup = GetPopup(popupType);
    ShowPopupNewSystem(popup);
    // Being set aside by another popup doesn't finish this wait; only the final result does.
    co_await ToAsyncTask(popup->finalResultFuture());
}

COMPONENTS(PopupManager)

} // namespace services
