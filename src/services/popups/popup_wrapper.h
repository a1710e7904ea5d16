#pragma once

#include "library/core/log.h"
#include "library/futures/async.h"
#include "library/futures/async_helper_behaviour.h"
#include "library/futures/combinators.h"
#include "library/reactive/scene_object_dispose_tracker.h"
#include "services/back/back_manager.h"

namespace services {

// A popup as `PopupManager` sees it, whatever the type of its result.
class IPopupHandler {
public:
    virtual ~IPopupHandler() = default;
    virtual const std::string& debugName() const = 0;
    // Closes it with its default result. Completes when it is hidden.
    virtual Future<Unit> CloseWithoutResult() = 0;
    // Hides it and leaves its result pending.
    virtual Future<Unit> DisableTemporarily() = 0;
    virtual void ShowPopup() = 0;
    // True once a closing with a result has finished.
    virtual bool hasResult() const = 0;
    // Completes then, whatever the result.
    virtual Future<Unit> ended() const = 0;
};

// Describes a popup by three functions. Must be owned by a shared_ptr; it keeps itself alive while it is visible. The
// back key closes it with its default result.
template <class Result>
class PopupWrapper final : public IPopupHandler, public std::enable_shared_from_this<PopupWrapper<Result>> {
public:
    // Makes the popup visible and binds its controls to `close` under the tracker. Completes when the animation ends.
    using Show = std::function<Future<Unit>(ITracker& trackerWhileVisible, Action<Result> close)>;
    // Plays the closing. Receives none if the popup is only set aside.
    using CloseWithResult = std::function<Future<Unit>(const Option<Result>&)>;

    // One showing of the popup.
    struct VisibleInstance {
        Future<Option<Result>> futureWhenClosedFinished;
        Promise<Option<Result>> closeInvokedWithResultP;
    };

    PopupWrapper(std::string debugName, Action<> hideInstantly, Show show, CloseWithResult closeWithResult,
                 Result defaultResult)
        : _debugName(std::move(debugName))
        , hideInstantly(std::move(hideInstantly))
        , show(std::move(show))
        , closeWithResult(std::move(closeWithResult))
        , defaultResult(std::move(defaultResult)) {}

    // Completes once, after the popup has closed with a result and is hidden.
    Future<Result> finalResultFuture() const { return finalResultPromise; }
    const std::string& debugName() const override { return _debugName; }
    bool hasResult() const override { return m_HasResult; }
    Future<Unit> ended() const override { return DiscardValue(finalResultFuture()); }

    void ShowPopupUsingPopupManager() {
        if (maybeVisibleInstance) return Log::Error("Tried to open same popup twice! " + TypeName());
        auto showing = std::make_shared<Showing>(this->shared_from_this(), true);
        maybeVisibleInstance = Some::a(showing->instance()); // before `show`, which may close it at once
        showing->Start();
    }
    // Such a showing is closed through the returned instance or the popup's controls, not by `Close`.
    VisibleInstance ShowPopupWithoutPopupManager(std::shared_ptr<DisposableTracker>& trackerWhileVisible) {
        auto showing = std::make_shared<Showing>(this->shared_from_this(), false);
        trackerWhileVisible = showing->trackerWhileVisible;
        showing->Start();
        return showing->instance();
    }

    // The first request of a showing counts. One that comes during the show animation waits for its end.
    Future<Unit> Close(const Option<Result>& result) {
        if (!maybeVisibleInstance) {
            Log::Error("Tried to close popup that is not visible! " + TypeName());
            return Future<>::unit();
        }
        VisibleInstance visible = *maybeVisibleInstance; // the request may clear the member
        visible.closeInvokedWithResultP.TryComplete(result);
        return DiscardValue(visible.futureWhenClosedFinished);
    }
    Future<Unit> CloseWithoutResult() override { return Close(Option<Result>::Some(defaultResult)); }
    Future<Unit> DisableTemporarily() override { return Close(None::_); }
    void ShowPopup() override { ShowPopupUsingPopupManager(); }

private:
    // The steps from showing to hidden. Owned by its pending step, which the tracker can cancel.
    struct Showing : std::enable_shared_from_this<Showing> {
        const std::shared_ptr<PopupWrapper> popup;
        const bool isManaged;
        const std::shared_ptr<DisposableTracker> trackerWhileVisible = std::make_shared<DisposableTracker>();
        const Ref<Component> scheduler = &ASync::behaviour(); // ends the showing when the program ends
        FutureImpl<Option<Result>> closeInvoked, closeFinished;

        Showing(std::shared_ptr<PopupWrapper> popup, bool isManaged)
            : popup(std::move(popup))
            , isManaged(isManaged) {}
        VisibleInstance instance() const { return {closeFinished, closeInvoked}; }

        void Start() {
            Action<Result> close = [request = Promise<Option<Result>>(closeInvoked)](Result result) {
                request.TryComplete(Option<Result>::Some(result));
            };
            AsDisposableTracker(*scheduler).Track(trackerWhileVisible);
            BackManager::RegisterWhile(*trackerWhileVisible, [close, result = popup->defaultResult] { close(result); });
            popup->hideInstantly();
            When(popup->show(*trackerWhileVisible, close), &Showing::OnShowFinished);
        }
        void OnShowFinished() { When(AsFuture(closeInvoked), &Showing::OnCloseInvoked); }
        void OnCloseInvoked() { When(popup->closeWithResult(*closeInvoked.value()), &Showing::OnCloseFinished); }
        void OnCloseFinished() {
            Option<Result> result = *closeInvoked.value();
            trackerWhileVisible->Dispose();
            AsDisposableTracker(*scheduler).Untrack(trackerWhileVisible);
            popup->hideInstantly();
            // Before any subscriber runs: one may show this popup again.
            if (isManaged) popup->maybeVisibleInstance = None::_;
            if (result) popup->m_HasResult = true;
            closeFinished.TryComplete(result);
            if (result) popup->finalResultPromise.TryComplete(*result);
        }

        template <class A>
        void When(const Future<A>& future, void (Showing::*step)()) {
            if (future.isCompleted()) return (this->*step)();
            trackerWhileVisible->Track(Subscribe(future, [self = this->shared_from_this(), step](const A&) {
                (std::shared_ptr(self).get()->*step)(); // the step may dispose this very subscription
            }));
        }
    };

    static std::string TypeName() { return ReadableName(typeid(PopupWrapper)); }

    FutureImpl<Result> finalResultPromise;
    const std::string _debugName;
    const Action<> hideInstantly;
    const Show show;
    const CloseWithResult closeWithResult;
    const Result defaultResult;
    Option<VisibleInstance> maybeVisibleInstance;
    bool m_HasResult = false;
};

} // namespace services
