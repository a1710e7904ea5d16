#pragma once

#include "library/reactive/trackers.h"
#include "library/values/option.h"

#include <functional>
#include <list>

namespace library {

// A type-erased event or value, shared because it may outlive the call that delivered it. With it, the code below is
// compiled once for all types.
using Boxed = std::shared_ptr<const void>;
// Copies a value into a `Boxed`.
using BoxFunction = Boxed (*)(const void* thing);

template <class A>
Boxed Box(const void* thing) {
    const void* copy = new A(*static_cast<const A*>(thing));
    void (*free)(const void*) = [](const void* copy) { delete static_cast<const A*>(copy); };
    return Boxed(copy, free);
}

// One subscriber of one stream. The stream keeps the record in place during a delivery.
struct ObservableSubscription {
    std::function<void(const void* event)> onEvent;
    bool active = false; // receives events
    bool haveUnsubscribed = false;
    bool isReclaimed = false; // all handles were dropped without unsubscribing

    bool IsSubscribed() const { return !haveUnsubscribed && !isReclaimed; }
    std::string ToString() const;
};

// The state that all handles to one stream share: its subscribers, and the source that feeds it while it has any.
class StreamState : public Object, public std::enable_shared_from_this<StreamState> {
public:
    using Handler = std::function<void(const void* event)>;
    using Source = std::function<ISubscription(StreamState& derived)>;

    explicit StreamState(Source source = nullptr)
        : m_Source(std::move(source)) {}
    static std::shared_ptr<StreamState> Make(Source source = nullptr);

    // Counts the subscribers that currently receive events.
    int subscriberCount() const { return m_ActiveCount; }
    Option<Source> maybeSubscribeToSource() const;

    // Writes `subscription` before the handler can be called.
    virtual void Subscribe(ITracker& tracker, Handler onEvent, ISubscription& subscription);

    // Delivers to all subscribers before it returns; during a delivery the event is queued instead.
    void Submit(const void* event, BoxFunction box);
    bool HasQueuedEvents() const { return !m_PendingSubmits.empty(); }

protected:
    using Record = std::shared_ptr<ObservableSubscription>;

    // Returns whether subscribers were added during the current event. They receive events from the next one on.
    bool HasNewSubscribers() const { return m_HasNewSubscribers; }
    // Swaps, because an event's destructor may queue another.
    void ClearQueuedEvents() { std::list<Boxed>().swap(m_PendingSubmits); }
    // Delivers one event to all active subscribers.
    virtual void SubmitWhenNotIterating(const void* event);
    Record AddSubscriber(ITracker& tracker, Handler onEvent, ISubscription& subscription);

private:
    friend class StreamSubscription;
    enum class Phase { Idle, Iterating, Settling };
    enum class SourceIs { Idle, BeingSubscribed, Subscribed };

    // Returns true if no work is deferred to the end of the current event.
    bool IsSettled() const {
        return !m_HasNewSubscribers && !m_HasEnded && m_PendingSubmits.empty() && !m_KeptWhileSubmitting;
    }
    void Settle(std::exception_ptr error);
    void AfterIteration();
    void ActivateNewSubscribers();
    std::vector<Record> TakeEnded();
    void Unsubscribe(ObservableSubscription& record);
    void TrySubscribeToSource();
    void TryUnsubscribeFromSource();
    static void ReleaseOwner(std::shared_ptr<StreamState> stream);
    void Validate() const;

    std::vector<Record> m_Subscriptions;
    std::list<Boxed> m_PendingSubmits; // a list: it allocates nothing while empty, and few streams ever queue
    Source m_Source;
    ISubscription m_SourceSubscription;
    std::shared_ptr<StreamState> m_KeptWhileSubmitting; // this, if the last owner lets go mid-delivery
    int m_ActiveCount = 0;
    SourceIs m_SourceIs = SourceIs::Idle;
    Phase m_Phase = Phase::Idle; // subscribers are called while iterating; events are queued until idle
    bool m_HasNewSubscribers = false;
    bool m_HasEnded = false; // there are ended records for the next sweep to remove
};

} // namespace library
