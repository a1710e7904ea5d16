#pragma once

#include "library/reactive/stream_state.h"
#include "library/values/unit.h"

namespace library {

// Any stream of events, whatever their type. It is a handle: copies are the same stream, and a new one is absent until
// it is given one.
template <class A = void>
class IRxObservable2;

template <>
class IRxObservable2<void> {
public:
    IRxObservable2() = default;
    explicit IRxObservable2(std::shared_ptr<StreamState> state)
        : m_State(std::move(state)) {}

    // Who takes part in deliveries: without those who came during the one under way.
    int subscriberCount() const { return State().subscriberCount(); }
    // What feeds it while it has subscribers; none when it is pushed into.
    Option<StreamState::Source> maybeSubscribeToSource() const { return State().maybeSubscribeToSource(); }

    StreamState& State() const {
        if (!m_State) ThrowNullReference();
        return *m_State;
    }
    bool operator==(const IRxObservable2&) const = default;
    bool operator==(std::nullptr_t) const { return !m_State; }

protected:
    std::shared_ptr<StreamState> m_State;
};

// A stream of events of one type. `Subscribe` (subscribe.h) is the way to listen to it.
template <class A>
class IRxObservable2 : public IRxObservable2<> {
public:
    using Event = A;
    using IRxObservable2<>::IRxObservable2;

    template <class F>
    void Subscribe_UseExtensionMethodInstead(ITracker& tracker, F onEvent, ISubscription& subscription) const {
        State().Subscribe(tracker, Handler(std::move(onEvent)), subscription);
    }

protected:
    template <class F>
    static StreamState::Handler Handler(F onEvent) {
        return [onEvent = std::move(onEvent)](const void* event) mutable { onEvent(*static_cast<const A*>(event)); };
    }
};

// The pushing end of a stream. It doesn't keep the stream; once that is gone, nothing happens.
template <class A>
class IObserver {
public:
    explicit IObserver(StreamState& stream)
        : m_Stream(&stream) {}

    void Push(const A& value) const {
        if (StreamState* stream = m_Stream.Get()) stream->Submit(&value, Box<A>);
    }
    void operator()(const A& value) const { Push(value); }

private:
    Ref<StreamState> m_Stream;
};

// Starts to hand all events of some source to `onEvent`; what it returns stops that. A derived stream calls it for its
// first subscriber, and again when one comes after all had left.
template <class A>
using SubscribeToSource = std::function<ISubscription(IObserver<A> onEvent)>;

template <class A, std::invocable<IObserver<A>> F>
StreamState::Source SourceOf(F subscribeFn) {
    return [subscribeFn](StreamState& derived) -> ISubscription { return subscribeFn(IObserver<A>(derived)); };
}

// A stream that is fed by others while it has subscribers. `subscribeFn` is a `SubscribeToSource`.
template <class A = void>
class Observable : public IRxObservable2<A> {
public:
    template <std::invocable<IObserver<A>> F>
    explicit Observable(F subscribeFn)
        : IRxObservable2<A>(StreamState::Make(SourceOf<A>(std::move(subscribeFn)))) {}
};

template <>
class Observable<void> {
public:
    // Told, after the log, of each subscription that was let go of without being ended.
    inline static std::function<void(const std::string& errorMessage)> onError;

    // The stream that never emits; there is one for each type.
    template <class A>
    static const IRxObservable2<A>& Empty() {
        static const IRxObservable2<A> empty(MakeEmpty());
        return empty;
    }

    // Streams over an event outside, at which they keep one listener while they have subscribers:
    //
    //     auto turns = Observable<>::FromEvent<int>([&](auto listener) { wheel.turned += listener; },
    //                                               [&](auto listener) { wheel.turned -= listener; });
    template <class A, class Register, class Unregister>
    static IRxObservable2<A> FromEvent(Register registerCallback, Unregister unregisterCallback) {
        auto known = std::make_shared<Action<A>>(); // the same listener at every registration
        auto registerKnown = [=](const Action<A>& onEvent) {
            if (!*known) *known = onEvent;
            registerCallback(*known);
            return *known;
        };
        return FromEvent2<A>(registerKnown, unregisterCallback);
    }
    // What `registerCallback` returns is given to `unregisterCallback`.
    template <class A, class Register, class Unregister>
    static IRxObservable2<A> FromEvent2(Register registerCallback, Unregister unregisterCallback) {
        return Observable<A>([=](IObserver<A> onEvent) {
            auto callback = registerCallback(Action<A>(onEvent));
            return Subscription([=] { unregisterCallback(callback); });
        });
    }
    // Of an event without arguments.
    static IRxObservable2<Unit> FromEventUnit(Action<Action<>> registerCallback, Action<Action<>> unregisterCallback);

private:
    static std::shared_ptr<StreamState> MakeEmpty();
};

} // namespace library
