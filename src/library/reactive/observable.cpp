#include "library/reactive/observable.h"

namespace library {

namespace {

// Subscribing to it gives `Subscription::Empty`; nothing is kept or tracked.
class EmptyObservable : public StreamState {
public:
    void Subscribe(ITracker&, Handler, ISubscription& subscription) override { subscription = Subscription::Empty; }
};

} // namespace

std::shared_ptr<StreamState> Observable<void>::MakeEmpty() { return std::make_shared<EmptyObservable>(); }

IRxObservable2<Unit> Observable<void>::FromEventUnit(Action<Action<>> registerCallback,
                                                     Action<Action<>> unregisterCallback) {
    auto registerListener = [registerCallback](const Action<Unit>& onEvent) {
        Action<> listener([onEvent] { onEvent(Unit::_); });
        registerCallback(listener);
        return listener;
    };
    return FromEvent2<Unit>(registerListener, unregisterCallback);
}

} // namespace library
