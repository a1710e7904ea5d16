#pragma once

#include "library/core/last_first.h"
#include "library/futures/combinators.h"

namespace library {

inline namespace FutureExts {

// Takes the mapper first. The mapper may be called again after all futures are complete; that result is discarded.
template <class F, class... A>
auto ZipWith(F mapper, const Future<A>&... futures) {
    using R = Kept<std::invoke_result_t<F&, const A&...>>;
    if (((futures.type() == FutureType::Unfulfilled) || ...)) return Future<R>();
    if (((futures.type() == FutureType::Successful) && ...)) return Future<R>(mapper(futures.unsafeGetSuccessful()...));
    FutureImpl<R> result;
    auto tryComplete = [promise = Promise<R>(result), mapper, futures...]() mutable {
        auto complete = [&](const Option<A>&... values) {
            if ((values.isSome() && ...)) promise.TryComplete(mapper(*values...));
        };
        complete(futures.value()...);
    };
    auto shared = std::make_shared<decltype(tryComplete)>(std::move(tryComplete));
    (Subscribe(futures, [shared](const A&) { (*shared)(); }), ...);
    return Future<R>(result);
}

// `zip(f1, f2, ..., mapper)` completes with the mapper's result for the values of all futures.
template <class A, class... Args>
auto zip(const Future<A>& f1, const Args&... others) {
    return LastFirst<1>([](const auto&... args) { return ZipWith(args...); }, f1, others...);
}
template <class A, class B>
auto Zip(const Future<A>& f, const Future<B>& fb) {
    return ZipWith([](const A& a, const B& b) { return std::pair(a, b); }, f, fb);
}

// Returns a future and an action. The future completes with the value, but not before the action is called.
template <class A>
std::pair<Future<A>, Action<>> DelayUntilSignal(const Future<A>& future) {
    FutureImpl<Unit> signal;
    auto zipped = ZipWith([](const A& a, Unit) { return a; }, future, AsFuture(signal));
    return {zipped, [promise = Promise<Unit>(signal)] { promise.TryComplete({}); }};
}

} // namespace FutureExts

inline namespace Extensions {

template <class A, class B>
auto Both(const Future<A>& f1, const Future<B>& f2) {
    return Zip(f1, f2);
}

} // namespace Extensions

} // namespace library
