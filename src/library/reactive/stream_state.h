#pragma once

#include "library/reactive/trackers.h"
#include "library/values/option.h"

#include <functional>
#include <list>

namespace library {

// An event or a value without its type, shared because it may outlive the call that brought it. The code below passes
// it on without knowing the type: there is one compiled form for all.
using Boxed = std::shared_ptr<const void>;
// Makes one from the thing itself.
using BoxFunction = Boxed (*)(const void* thing);

template <class A>
Boxed Box(const void* thing) {
    const void* copy = new A(*static_cast<const A*>(thing));
    void (*free)(const void*) = [](const void* copy) { delete static_cast<const A*>(copy); };
    return Boxed(copy, free);
}

// One subscriber of one stream. Its stream keeps it in place while it delivers.
struct ObservableSubscription {
    std::function<void(const void* event)> onEvent;
    bool active = false; // takes part in deliveries
    bool haveUnsubscribed = false;
    bool isReclaimed = false; // everybody let go of the handle without ending it

    bool IsSubscribed() const { return !haveUnsubscribed && !isReclaimed; }
    std::string ToString() const;
};

// What all handles to one stream share: its subscribers, and the source that feeds it while it has any.
class StreamState : public Object, public std::enable_shared_from_this<StreamState> {
public:
    using Handler = std::function<void(const void* event)>;
    using Source = std::function<ISubscription(StreamState& derived)>;

    explicit StreamState(Source source = nullptr)
        : m_Source(std::move(source)) {}
    static std::shared_ptr<StreamState> Make(Source source = nullptr);

    // Who takes part in deliveries now.
    int subscriberCount() const { return m_ActiveCount; }
    Option<Source> maybeSubscribeToSource() const;

    // `subscription` is written before anything can reach the handler.
    virtual void Subscribe(ITracker& tracker, Handler onEvent, ISubscription& subscription);

    // Delivers to all subscribers before it returns; during a delivery the event waits in line instead.
    void Submit(const void* event, BoxFunction box);
    bool HasEventsInLine() const { return !m_PendingSubmits.empty(); }

protected:
    using Record = std::shared_ptr<ObservableSubscription>;

    // Whether somebody came during the event under way. They take part from the next one on.
    bool HasNewcomers() const { return m_HasNewcomers; }
    void ForgetEventsInLine() { std::list<Boxed>().swap(m_PendingSubmits); }
    // One event to all who take part.
    virtual void SubmitWhenNotIterating(const void* event);
    Record AddSubscriber(ITracker& tracker, Handler onEvent, ISubscription& subscription);

private:
    friend class StreamSubscription;
    enum class Phase { Idle, Iterating, Settling };
    enum class SourceIs { Idle, BeingSubscribed, Subscribed };

    // Nothing waits for the end of the event under way.
    bool IsSettled() const {
        return !m_HasNewcomers && !m_HasEnded && m_PendingSubmits.empty() && !m_KeptWhileSubmitting;
    }
    void Settle(std::exception_ptr error);
    void AfterIteration();
    void WelcomeNewcomers();
    std::vector<Record> TakeEnded();
    void Unsubscribe(ObservableSubscription& record);
    void TrySubscribeToSource();
    void TryUnsubscribeFromSource();
    static void LetGo(std::shared_ptr<StreamState> stream);
    void Validate() const;

    std::vector<Record> m_Subscriptions;
    std::list<Boxed> m_PendingSubmits;
    Source m_Source;
    ISubscription m_SourceSubscription;
    std::shared_ptr<StreamState> m_KeptWhileSubmitting; // itself, when its last owner leaves during a delivery
    int m_ActiveCount = 0;
    SourceIs m_SourceIs = SourceIs::Idle;
    Phase m_Phase = Phase::Idle; // subscribers are called while iterating; events wait in line until it is idle
    bool m_HasNewcomers = false;
    bool m_HasEnded = false; // records that the next sweep removes
};

} // namespace library
