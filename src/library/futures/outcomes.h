#pragma once

#include "library/futures/combinators.h"
#include "library/values/try.h"

namespace library {

// These return the success or the failure of a `Try`, or of an `Either` whose left side is the failure.
template <class A>
Option<A> SuccessOf(const Try<A>& outcome) {
    return outcome.ToOption();
}
template <class A, class B>
Option<B> SuccessOf(const Either<A, B>& outcome) {
    return outcome.RightValue();
}
template <class A>
Option<std::exception_ptr> FailureOf(const Try<A>& outcome) {
    return outcome.Exception();
}
template <class A, class B>
Option<A> FailureOf(const Either<A, B>& outcome) {
    return outcome.LeftValue();
}
template <class T>
concept Outcome = requires(const T& outcome) {
    SuccessOf(outcome);
    FailureOf(outcome);
};

// Helpers for futures of a `Try`, an `Either` or an `Option`.
inline namespace FutureExts {

template <Outcome T, class F, class G>
ISubscription Subscribe(const Future<T>& future, F onError, G onSuccess, CallerData caller = CallerData::Here()) {
    auto onOutcome = [onError, onSuccess](const T& outcome) mutable {
        FailureOf(outcome).IfSome(onError);
        SuccessOf(outcome).IfSome(onSuccess);
    };
    return Subscribe(future, onOutcome, caller);
}
template <Outcome T, class F>
ISubscription OnSuccess(const Future<T>& future, F action, CallerData caller = CallerData::Here()) {
    return Subscribe(
        future, [action](const T& outcome) mutable { SuccessOf(outcome).IfSome(action); }, caller);
}
template <Outcome T, class F>
ISubscription OnFailure(const Future<T>& future, F action, CallerData caller = CallerData::Here()) {
    return Subscribe(
        future, [action](const T& outcome) mutable { FailureOf(outcome).IfSome(action); }, caller);
}

template <Outcome T>
auto OfSuccess(const Future<T>& future) {
    return Map(future, [](const T& outcome) { return SuccessOf(outcome); });
}
template <Outcome T>
auto OfFailure(const Future<T>& future) {
    return Map(future, [](const T& outcome) { return FailureOf(outcome); });
}
// Completes with the success, and never after a failure.
template <class A, class B>
Future<B> DropError(const Future<Either<A, B>>& future) {
    return Future<>::A<B>([&](const Promise<B>& p) { OnSuccess(future, [p](const B& b) { p.Complete(b); }); });
}
// Calls the function on a failure; it returns another outcome, or a future of one.
template <class A, class B, class F>
auto RecoverWith(const Future<Either<A, B>>& future, F recoveryFunc) {
    using Recovered = std::invoke_result_t<F&, const A&>;
    if constexpr (requires { typename Recovered::Value; }) {
        return FlatMap(future, [recoveryFunc](const Either<A, B>& e) mutable {
            return e.isLeft() ? recoveryFunc(e.unsafeGetLeft())
                              : Recovered(Recovered::Value::Right(e.unsafeGetRight()));
        });
    } else {
        return Map(future, [recoveryFunc](const Either<A, B>& e) mutable {
            return e.isLeft() ? recoveryFunc(e.unsafeGetLeft()) : Recovered::Right(e.unsafeGetRight());
        });
    }
}

// These unwrap the inner future, or the value inside the future. If that is missing, the result never completes.
template <class A>
Future<A> Extract(const Future<Option<A>>& optFuture) {
    return Collect(optFuture, std::identity());
}
template <class A>
Future<A> Extract(const Option<Future<A>>& futureOpt) {
    return futureOpt.GetOrElse(Future<>::unfulfilled);
}
// Completes with the empty option if there is no future.
template <class A>
Future<Option<A>> ExtractOpt(const Option<Future<A>>& futureOpt) {
    return futureOpt ? Map(*futureOpt, Some::a) : Future<Option<A>>(None::_);
}
// Completes immediately for an error.
template <class A>
Future<Try<A>> Extract(const Try<Future<A>>& tryFuture) {
    if (tryFuture.isError()) return Future<Try<A>>(tryFuture.unsafeException());
    return Map(tryFuture.unsafeGet(), Try<A>::Value);
}
template <class A>
Future<Try<A>> Extract(const Try<Future<Try<A>>>& tryFuture) {
    return tryFuture.isError() ? Future<Try<A>>(tryFuture.unsafeException()) : tryFuture.unsafeGet();
}
template <class A, class B>
Future<Either<A, B>> Extract(const Either<A, Future<B>>& eitherFuture) {
    using Result = Either<A, B>;
    if (eitherFuture.isLeft()) return Future<Result>(Result::Left(eitherFuture.unsafeGetLeft()));
    return Map(eitherFuture.unsafeGetRight(), Result::Right);
}

} // namespace FutureExts

} // namespace library
