#pragma once

#include "library/reactive/stream_state.h"
#include "library/values/unit.h"

namespace library {

// A type-erased handle to a stream of events. Copies refer to the same stream; a default-constructed handle is null.
template <class A = void>
class IRxObservable2;

template <>
class IRxObservable2<void> {
public:
    IRxObservable2() = default;
    explicit IRxObservable2(std::shared_ptr<StreamState> state)
        : m_State(std::move(state)) {}

    // Counts the active subscribers, excluding those added during the current delivery.
    int subscriberCount() const { return State().subscriberCount(); }
    // Returns the source that feeds the stream while it has subscribers; empty if events are pushed into it directly.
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

// A stream of events of one type. Subscribe to it with `Subscribe` (subscribe.h).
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

// The writing end of a stream. It doesn't keep the stream alive, and does nothing once that is destroyed.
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

// Starts forwarding a source's events to `onEvent`, and returns the subscription that stops it. A derived stream calls
// it each time it goes from no subscribers to one.
template <class A>
using SubscribeToSource = std::function<ISubscription(IObserver<A> onEvent)>;

template <class A, std::invocable<IObserver<A>> F>
StreamState::Source SourceOf(F subscribeFn) {
    return [subscribeFn](StreamState& derived) -> ISubscription { return subscribeFn(IObserver<A>(derived)); };
}

// A stream that is fed by a source while it has subscribers. `subscribeFn` is a `SubscribeToSource`.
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
    // Called, after logging, for each subscription that was dropped without being ended.
    inline static std::function<void(const std::string& errorMessage)> onError;

    // Returns the stream that never emits; there is one per type.
    template <class A>
    static const IRxObservable2<A>& Empty() {
        static const IRxObservable2<A> empty(MakeEmpty());
        return empty;
    }

    // These wrap an external event in a stream, which registers one listener while it has subscribers:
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
    // Passes the result of `registerCallback` to `unregisterCallback`.
    template <class A, class Register, class Unregister>
    static IRxObservable2<A> FromEvent2(Register registerCallback, Unregister unregisterCallback) {
        return Observable<A>([=](IObserver<A> onEvent) {
            auto callback = registerCallback(Action<A>(onEvent));
            return Subscription([=] { unregisterCallback(callback); });
        });
    }
    // Wraps an event without arguments.
    static IRxObservable2<Unit> FromEventUnit(Action<Action<>> registerCallback, Action<Action<>> unregisterCallback);

private:
    static std::shared_ptr<StreamState> MakeEmpty();
};

} // namespace library
