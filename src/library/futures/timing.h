#pragma once

#include "library/futures/async.h"
#include "library/futures/combinators.h"

namespace library {

// A value that is known after some time, or a function that is called then to make it. A delay can't be stopped.
template <class V>
auto Future<>::Delay(TimeSpan duration, V valueOrFunction, const TimeContext& tc) {
    using B = Kept<decltype(Given(std::declval<V&>()))>;
    return Async<B>([&](const Promise<B>& promise) {
        tc->After(duration, [promise, valueOrFunction]() mutable { promise.Complete(Given(valueOrFunction)); });
    });
}

// The value on the right side, or what the function makes, on the left, when the time has passed before it is known.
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
// The left side holds the time that has passed.
template <class B>
auto Future<>::Timeout(const Future<B>& future, TimeSpan timeout, const TimeContext& tc) {
    return Timeout(
        future, timeout, [timeout] { return timeout; }, tc);
}

inline namespace CoroutineExts {

// Complete with whether it finished. Once its component is gone, it never will be.
Future<bool> ToFuture(const ICoroutine& handle);
Future<bool> ToFuture2(const ICoroutine& handle);

} // namespace CoroutineExts

namespace ASync {

// Complete also when the delay was stopped.
Future<Unit> WithDelayFuture(float seconds, Ref<Component> component, TimeScale timeScale);

// Starts the routine that the function makes, which gets the promise of the returned future:
//
//     ASync::StartCoroutine<int>([](Promise<int> promise) { return Count(promise); });
template <class A, class F>
Future<A> StartCoroutine(F coroutine) {
    return Future<>::Async<A>([&](const Promise<A>& promise) { StartCoroutine(coroutine(promise)); });
}

} // namespace ASync

} // namespace library
