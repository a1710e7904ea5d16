#include "library/reactive/stream_state.h"

#include "library/core/log.h"
#include "library/reactive/observable.h"

#include <cassert>

namespace library {

std::string ObservableSubscription::ToString() const {
    return "ObservableSubscription(" + ToText(active) + ", " + ToText(haveUnsubscribed) + ")";
}

// The handle of one subscriber. It keeps the stream alive; the stream is only notified when it ends.
class StreamSubscription final : public ISubscription::Body {
public:
    StreamSubscription(std::shared_ptr<StreamState> stream, std::shared_ptr<ObservableSubscription> record,
                       ITracker& tracker)
        : m_Stream(std::move(stream))
        , m_Record(std::move(record))
        , m_Tracker(&tracker) {}
    ~StreamSubscription() override {
        if (!m_Stream) return;
        m_Record->isReclaimed = true;
        StreamState::ReleaseOwner(std::move(m_Stream));
    }
    bool isSubscribed() const override { return m_Stream != nullptr; }

private:
    bool End() override {
        if (!m_Stream) return false;
        m_Stream->Unsubscribe(*m_Record);
        if (ITracker* tracker = m_Tracker.Get()) tracker->Untrack(shared_from_this());
        m_Record.reset();
        StreamState::ReleaseOwner(std::move(m_Stream));
        return true;
    }

    std::shared_ptr<StreamState> m_Stream;
    std::shared_ptr<ObservableSubscription> m_Record;
    Ref<ITracker> m_Tracker;
};

static void ReportReclaimed() {
    const std::string message =
        "Active subscription was garbage collected! You should always properly track your subscriptions. ";
    Log::Error(message);
    if (Observable<>::onError) Observable<>::onError(message);
}

static void ReportFailed(const std::exception_ptr& error) {
    Log::Exception(error, "message", "Exception on event, unsubscribing! " + ToText(error) + "\n\n");
}

std::shared_ptr<StreamState> StreamState::Make(Source source) {
    return std::make_shared<StreamState>(std::move(source));
}

Option<StreamState::Source> StreamState::maybeSubscribeToSource() const {
    return m_Source ? Option<>::Some(m_Source) : None::_;
}

void StreamState::Subscribe(ITracker& tracker, Handler onEvent, ISubscription& subscription) {
    AddSubscriber(tracker, std::move(onEvent), subscription);
}

StreamState::Record StreamState::AddSubscriber(ITracker& tracker, Handler onEvent, ISubscription& subscription) {
    auto kept = shared_from_this(); // the source's first events may end this very subscription
    auto record = std::make_shared<ObservableSubscription>();
    record->onEvent = std::move(onEvent);
    record->active = m_Phase != Phase::Iterating;
    m_ActiveCount += record->active;
    m_Subscriptions.push_back(record);
    m_HasNewSubscribers |= !record->active;
    subscription = ISubscription(std::make_shared<StreamSubscription>(kept, record, tracker));
    tracker.Track(subscription);
    TrySubscribeToSource();
    return record;
}

void StreamState::Submit(const void* event, BoxFunction box) {
    if (m_Phase != Phase::Idle) {
        m_PendingSubmits.push_back(box(event));
        return;
    }
    m_Phase = Phase::Iterating;
    try {
        SubmitWhenNotIterating(event);
    } catch (...) {
        return Settle(std::current_exception());
    }
    if (!IsSettled()) return Settle(nullptr);
    m_Phase = Phase::Idle;
}

// Does the work deferred to the end of the event: changes to the subscribers, then the queued events. Exceptions don't
// stop it: the last one is rethrown to the pusher, earlier ones are logged.
void StreamState::Settle(std::exception_ptr error) {
    auto attempt = [&error](auto step) {
        try {
            step();
        } catch (...) {
            if (error) Log::Exception(error);
            error = std::current_exception();
        }
    };
    m_Phase = Phase::Settling;
    attempt([this] { AfterIteration(); });
    while (!m_PendingSubmits.empty()) {
        auto next = std::move(m_PendingSubmits.front());
        m_PendingSubmits.pop_front();
        m_Phase = Phase::Iterating;
        attempt([&] { SubmitWhenNotIterating(next.get()); });
        m_Phase = Phase::Settling;
        attempt([this] { AfterIteration(); });
    }
    m_Phase = Phase::Idle;
    auto last = std::move(m_KeptWhileSubmitting); // may destroy this: touch no member afterwards
    if (error) std::rethrow_exception(error);
}

void StreamState::SubmitWhenNotIterating(const void* event) {
    for (size_t i = 0; i < m_Subscriptions.size(); i++) {
        ObservableSubscription& record = *m_Subscriptions[i];
        if (!record.active) continue;
        if (record.isReclaimed) {
            ReportReclaimed();
            m_HasEnded = true;
            continue;
        }
        try {
            record.onEvent(event);
        } catch (...) {
            ReportFailed(std::current_exception());
            Unsubscribe(record);
        }
    }
}

void StreamState::Unsubscribe(ObservableSubscription& record) {
    if (!record.haveUnsubscribed) {
        m_ActiveCount -= record.active;
        record.active = false;
        record.haveUnsubscribed = true;
        m_HasEnded = true;
    }
    if (m_Phase != Phase::Iterating) AfterIteration();
}

void StreamState::AfterIteration() {
    if (m_HasNewSubscribers) ActivateNewSubscribers();
    if (!m_HasEnded) return;
    m_HasEnded = false;
    auto ended = TakeEnded();
    Validate();
    for (const Record& record : ended)
        if (!record->haveUnsubscribed) ReportReclaimed();
    if (m_ActiveCount == 0) TryUnsubscribeFromSource();
}

void StreamState::ActivateNewSubscribers() {
    m_HasNewSubscribers = false;
    for (const Record& record : m_Subscriptions) {
        if (record->active || record->haveUnsubscribed) continue;
        record->active = true;
        m_ActiveCount++;
    }
}

// Removes the ended records before any is notified or freed, since either may subscribe and unsubscribe again.
std::vector<StreamState::Record> StreamState::TakeEnded() {
    auto firstEnded = std::ranges::stable_partition(m_Subscriptions, &ObservableSubscription::IsSubscribed).begin();
    std::vector<Record> ended(std::make_move_iterator(firstEnded), std::make_move_iterator(m_Subscriptions.end()));
    m_Subscriptions.erase(firstEnded, m_Subscriptions.end());
    for (const Record& record : ended) m_ActiveCount -= record->active;
    return ended;
}

void StreamState::TrySubscribeToSource() {
    if (!m_Source || m_SourceIs != SourceIs::Idle) return;
    m_SourceIs = SourceIs::BeingSubscribed;
    try {
        m_SourceSubscription = m_Source(*this);
    } catch (...) {
        m_SourceIs = SourceIs::Idle;
        throw;
    }
    m_SourceIs = SourceIs::Subscribed;
    // The source's first events may have ended all subscriptions.
    if (m_Phase != Phase::Iterating && m_ActiveCount == 0) TryUnsubscribeFromSource();
}

void StreamState::TryUnsubscribeFromSource() {
    if (m_SourceIs != SourceIs::Subscribed) return;
    m_SourceIs = SourceIs::Idle;
    std::exchange(m_SourceSubscription, {}).Unsubscribe();
}

void StreamState::ReleaseOwner(std::shared_ptr<StreamState> stream) {
    StreamState& state = *stream;
    if (state.m_Phase != Phase::Idle) state.m_KeptWhileSubmitting = std::move(stream);
}

void StreamState::Validate() const {
    assert(m_Phase != Phase::Iterating);
    assert(m_ActiveCount == std::ranges::count_if(m_Subscriptions, [](const Record& one) { return one->active; }));
}

} // namespace library
