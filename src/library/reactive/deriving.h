#pragma once

#include "library/reactive/rx_val.h"

namespace library {

// Helpers for the non-template code behind the operators. A derived stream keeps its source alive, and ends these
// subscriptions itself; the source holds handlers that refer back weakly.

ISubscription SubscribeUntracked(const IRxObservable2<>& source, StreamState::Handler handler);
ISubscription SubscribeUntrackedWithoutEmit(const IRxVersioned& source, StreamState::Handler handler);

// Returns a handler that forwards events unchanged to the derived stream.
StreamState::Handler ForwardTo(StreamState& derived, BoxFunction box);

// Records the source's version from inside one of its events. If more events are queued, the source already has the
// last one's version, so this records version 0: a subscriber that leaves before that event must still see a change.
void RecordSeenVersion(const IRxVersioned& source, RxVersion& lastSeenVersion);

// Returns a handler that holds only a weak reference to the state that it shares with the derived stream.
template <class S, class F>
StreamState::Handler WeakHandler(const std::shared_ptr<S>& shared, F handler) {
    return [weak = std::weak_ptr<S>(shared), handler](const void* event) {
        if (auto alive = weak.lock()) handler(*alive, event);
    };
}

// The subscription to the source that a stream currently follows. Subscribing to a new source may emit events that end
// the subscription or switch to yet another source: the latest call wins.
class FollowedSubscription {
public:
    // Ends the current subscription, then stores the one that `subscribe` returns.
    template <class F>
    void Replace(F subscribe) {
        uint64_t turn = ++m_Turn;
        m_Subscription.Unsubscribe();
        ISubscription next = subscribe();
        if (turn == m_Turn)
            m_Subscription = next;
        else
            next.Unsubscribe();
    }
    void End() {
        m_Turn++;
        m_Subscription.Unsubscribe();
    }

private:
    ISubscription m_Subscription;
    uint64_t m_Turn = 0;
};

} // namespace library
