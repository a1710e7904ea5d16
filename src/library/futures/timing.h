#pragma once

#include "library/futures/async.h"
#include "library/futures/combinators.h"

namespace library {

// Completes after the duration with the value, or with the result of a function called then. It can't be cancelled.
template <class V>
auto Future<>::Delay(TimeSpan duration, V valueOrFunction, const TimeContext& tc) {
    using B = Kept<decltype(ValueOrResult(std::declval<V&>()))>;
    return Async<B>([&](const Promise<B>& promise) {
        tc->After(duration, [promise, valueOrFunction]() mutable { promise.Complete(ValueOrResult(valueOrFunction)); });
    });
}

// Completes with `Right(value)` if the future completes in time, else with `Left(onTimeout())`.
template <class B, class F>
auto Future<>::Timeout(const Future<B>& future, TimeSpan timeout, F onTimeout, const TimeContext& tc) {
    using Result = Either<Kept<std::invoke_result_t<F&>>, B>;
    auto late = [future, onTimeout]() mutable {
        Option<B> value = future.value();
        return value ? Result::Right(*value) : Result::Left(onTimeout());
    };
    Future<Result> timer = Delay(timeout, late, tc);
    return First(Map(future, Result::Right), timer);
}
// On a timeout, the left side holds the elapsed time.
template <class B>
auto Future<>::Timeout(const Future<B>& future, TimeSpan timeout, const TimeContext& tc) {
    return Timeout(
        future, timeout, [timeout] { return timeout; }, tc);
}

inline namespace CoroutineExts {

// Completes with whether the coroutine finished. Never completes once its component is destroyed.
Future<bool> ToFuture(const ICoroutine& handle);
Future<bool> ToFuture2(const ICoroutine& handle);

} // namespace CoroutineExts

namespace ASync {

// Also completes if the delay is stopped.
Future<Unit> WithDelayFuture(float seconds, Ref<Component> component, TimeScale timeScale);

// Calls the function with the promise of the returned future, and starts the routine that it returns:
//
//     ASync::StartCoroutine<int>([](Promise<int> promise) { return Count(promise); });
template <class A, class F>
Future<A> StartCoroutine(F coroutine) {
    return Future<>::Async<A>([&](const Promise<A>& promise) { StartCoroutine(coroutine(promise)); });
}

} // namespace ASync

} // namespace library
