#pragma once

#include "library/reactive/rx_val.h"

namespace library {

// For the plain code behind the operators. Who derives from a source keeps it, and ends the subscriptions made here by
// hand; the source holds handlers that refer back weakly.

ISubscription SubscribeUntracked(const IRxObservable2<>& source, StreamState::Handler handler);
ISubscription SubscribeUntrackedWithoutEmit(const IRxVersioned& source, StreamState::Handler handler);

// Hands events on to the derived stream as they are.
StreamState::Handler PassTo(StreamState& derived, BoxFunction box);

// For a handler that works in an event of the source. With others in line behind it the source holds the last of them
// already; who stops listening before that comes must still find a change, so it counts as if none had been seen.
void NoteSeen(const IRxVersioned& source, RxVersion& lastSeenVersion);

// Works on what both the derived stream and its handlers need, and doesn't keep it.
template <class S, class F>
StreamState::Handler Weakly(const std::shared_ptr<S>& shared, F handler) {
    return [weak = std::weak_ptr<S>(shared), handler](const void* event) {
        if (auto alive = weak.lock()) handler(*alive, event);
    };
}

// The subscription to what a stream follows for the moment. Following the next thing may already bring events, and
// those may end everything, or lead on to yet another thing: the last word counts.
class FollowedSubscription {
public:
    // Ends the present one, then keeps what `subscribe` returns.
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
