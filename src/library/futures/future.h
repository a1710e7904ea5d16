#pragma once

#include "library/core/time_span.h"
#include "library/futures/promise.h"
#include "library/values/unit.h"

namespace library {

class ICoroutine;
class ITimeContext;

enum class FutureType : uint8_t { Successful, Unfulfilled, ASync };

// A value that is known now, later or never. It is small and passed around by value; copies complete together. Futures
// don't fail: an operation that can fail returns a future of an `Either` or a `Try`.
//
//     FutureImpl<bool> m_Answer;                               // the producer calls m_Answer.Complete(true);
//     Future<bool> answer() const { return m_Answer; }         // others wait for it
//
//     Subscribe(question.answer(), [this](bool yes) { if (yes) Leave(); });
template <class A = void>
class Future;

template <>
class Future<void> {
public:
    // Converts to a future of any type that never completes: `return Future<>::unfulfilled;`.
    struct Unfulfilled {};
    static constexpr Unfulfilled unfulfilled{};

    template <class B>
    static Future<Kept<B>> Successful(B value) {
        return Future<Kept<B>>(std::move(value));
    }
    static Future<Unit> unit();

    // These create a future and the promise that completes it. A body is called with the promise, or also the future,
    // before they return.
    template <class B>
    static Future<B> Async(Promise<B>& promise) {
        FutureImpl<B> made;
        promise = made;
        return made;
    }
    template <class B, class F>
    static Future<B> Async(F body) {
        FutureImpl<B> made;
        if constexpr (std::invocable<F&, const Promise<B>&>)
            body(static_cast<const Promise<B>&>(made));
        else
            body(static_cast<const Promise<B>&>(made), Future<B>(made));
        return made;
    }
    template <class B>
    static std::pair<Future<B>, Promise<B>> AsyncTuple() {
        FutureImpl<B> made;
        return {made, made};
    }
    template <class B>
    static Future<B> Async(const IHeapFuture<B>& heapFuture) {
        return heapFuture;
    }
    template <class B>
    static Future<B> Async(const FutureImpl<B>& future) {
        return future;
    }
    // An alias of `Async`.
    template <class B, class F>
    static Future<B> A(F body) {
        return Async<B>(std::move(body));
    }
    template <class From>
    static auto A(From&& promiseOrHeapFuture) {
        return Async(promiseOrHeapFuture);
    }

    // These need "library/futures/timing.h".
    template <class V>
    static auto Delay(TimeSpan duration, V valueOrFunction, const std::shared_ptr<const ITimeContext>& tc);
    template <class B, class F>
    static auto Timeout(const Future<B>& future, TimeSpan timeout, F onTimeout,
                        const std::shared_ptr<const ITimeContext>& tc);
    template <class B>
    static auto Timeout(const Future<B>& future, TimeSpan timeout, const std::shared_ptr<const ITimeContext>& tc);
    static Future<bool> FromCoroutine(const ICoroutine& handle);

    // These need "library/futures/gathering.h".
    template <class Futures>
    static auto FirstOf(const Futures& futures);
    template <class Futures, class F>
    static auto FirstOfWhere(const Futures& futures, F predicate);
    template <class Futures>
    static auto FirstOfSuccessful(const Futures& futures);
    template <class Futures, class F>
    static auto FirstOfSuccessfulCollect(const Futures& futures, F collector);
    template <class Futures>
    static auto FirstOfSuccessfulCollect(const Futures& futures);
    template <class Futures>
    static auto Parallel(const Futures& futures);
};

template <class A>
class Future {
public:
    using Value = A;

    Future() = default;
    Future(Future<>::Unfulfilled) {}
    explicit Future(A value)
        : m_Type(FutureType::Successful)
        , m_Successful(std::move(value)) {}
    Future(IHeapFuture<A> heapFuture)
        : m_Type(FutureType::ASync)
        , m_HeapFuture(std::move(heapFuture)) {}

    FutureType type() const { return m_Type; }
    bool isCompleted() const { return m_Type == FutureType::ASync ? m_HeapFuture.isCompleted() : IsSuccessful(); }
    Option<A> value() const {
        if (m_Type == FutureType::ASync) return m_HeapFuture.value();
        return IsSuccessful() ? Option<A>::Some(m_Successful) : None::_;
    }
    Option<IHeapFuture<A>> asHeapFuture() const { return Option<>::A(m_HeapFuture); }
    // Returns a default or null value unless the future is of that type.
    const A& unsafeGetSuccessful() const { return m_Successful; }
    const IHeapFuture<A>& unsafeGetHeapFuture() const { return m_HeapFuture; }

    // Compares the current values: two pending futures are equal.
    friend bool operator==(const Future& a, const Future& b) { return a.value() == b.value(); }
    int32_t GetHashCode() const { return value().GetHashCode(); }
    std::string ToString() const {
        std::string name = "Future<" + ReadableName(typeid(A)) + ">";
        if (m_Type == FutureType::Unfulfilled) return name + ".Unfulfilled";
        return name + (IsSuccessful() ? ".Successful(" + ToText(m_Successful) : ".ASync(" + ToText(value())) + ")";
    }

private:
    bool IsSuccessful() const { return m_Type == FutureType::Successful; }

    FutureType m_Type = FutureType::Unfulfilled;
    A m_Successful{};
    IHeapFuture<A> m_HeapFuture;
};

inline Future<Unit> Future<>::unit() { return Future<Unit>(Unit::_); }

inline namespace IHeapFutureExts {

template <class A>
Future<A> AsFuture(const IHeapFuture<A>& f) {
    return f;
}
// Always writes `a`: the default value while the future is pending.
template <class A>
bool ValueOut(const IHeapFuture<A>& f, A& a) {
    return f.value().ValueOut(a);
}

} // namespace IHeapFutureExts

inline namespace FutureExts {

// Calls the action with the value: immediately if it is known, else inside the call that completes the future. The
// returned handle can unsubscribe; it is safe to drop.
template <class A, std::invocable<const A&> F>
ISubscription Subscribe(const Future<A>& f, F action, CallerData caller = CallerData::Here()) {
    if (f.type() == FutureType::ASync) return f.unsafeGetHeapFuture().OnComplete(std::move(action), caller);
    if (f.type() == FutureType::Successful) {
        const A value = f.unsafeGetSuccessful(); // a copy: the action may reassign the variable behind `f`
        std::invoke(action, value);
    }
    return Subscription::Empty;
}

} // namespace FutureExts

} // namespace library
