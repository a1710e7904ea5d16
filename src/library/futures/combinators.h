#pragma once

#include "library/futures/future.h"
#include "library/values/either.h"

namespace library {

// Combinators that derive futures from other futures. A function passed to them is called immediately if the value is
// known, else inside the call that completes the future. Its exception propagates to that caller, and the new future
// then never completes.
inline namespace FutureExts {

// Returns a future of the option's value. It never completes if the option is empty.
template <class A>
Future<A> ToFuture(const Option<A>& opt) {
    return opt ? Future<A>(*opt) : Future<>::unfulfilled;
}
template <class A>
auto SuccessfulFuture(A a) {
    return Future<>::Successful(std::move(a));
}

// Follows the future that `next` returns for the value.
template <class A, class F, class Result = std::decay_t<std::invoke_result_t<F&, const A&>>>
Result Follow(const Future<A>& f, F next, CallerData caller) {
    using B = typename Result::Value;
    if (f.type() == FutureType::Unfulfilled) return Future<>::unfulfilled;
    if (auto known = f.value()) return next(*known);
    FutureImpl<B> result;
    auto onValue = [next, caller, promise = Promise<B>(result)](const A& a) mutable {
        auto complete = [promise](const B& b) { promise.Complete(b); };
        Subscribe(next(a), complete, caller);
    };
    Subscribe(f, onValue, caller);
    return result;
}

template <class A, class F>
auto Map(const Future<A>& f, F mapper) {
    using B = Kept<std::invoke_result_t<F&, const A&>>;
    auto next = [mapper](const A& a) mutable { return Future<B>(std::invoke(mapper, a)); };
    return Follow(f, next, CallerData::Here());
}
template <class A, class Data, class F>
auto Map(const Future<A>& f, Data data, F mapper) {
    return Map(f, [data, mapper](const A& a) mutable { return mapper(a, data); });
}
template <class A, class F>
auto FlatMap(const Future<A>& f, F mapper) {
    return Follow(f, std::move(mapper), CallerData::Here());
}
// Calls the joiner with both values.
template <class A, class F, class Joiner>
auto FlatMap(const Future<A>& f, F mapper, Joiner joiner) {
    return FlatMap(f, [mapper, joiner](const A& a) mutable {
        return Map(mapper(a), [a, joiner](const auto& b) mutable { return joiner(a, b); });
    });
}
template <class A>
Future<A> Flatten(const Future<Future<A>>& future) {
    return FlatMap(future, std::identity());
}
template <class A>
Future<Unit> DiscardValue(const Future<A>& future) {
    return Map(future, [](const A&) { return Unit::_; });
}

// If these reject the value, the result never completes.
template <class A, class F>
Future<A> Filter(const Future<A>& f, F predicate) {
    if (auto known = f.value()) return predicate(*known) ? f : Future<>::unfulfilled;
    auto next = [predicate](const A& a) mutable { return predicate(a) ? Future<A>(a) : Future<>::unfulfilled; };
    return Follow(f, next, CallerData::Here());
}
template <class A, class F>
auto Collect(const Future<A>& f, F collector) {
    auto next = [collector](const A& a) mutable { return ToFuture(std::invoke(collector, a)); };
    return Follow(f, next, CallerData::Here());
}

// Returns the first future to complete; `a` if both are complete.
template <class A>
Future<A> First(const Future<A>& a, const Future<A>& b) {
    FutureImpl<A> first;
    auto complete = [promise = Promise<A>(first)](const A& value) { promise.TryComplete(value); };
    Subscribe(a, complete);
    Subscribe(b, complete);
    return first;
}
template <class A, class B>
Future<Either<A, B>> FirstOfE(const Future<A>& a, const Future<B>& b) {
    using Result = Either<A, B>;
    return First(Map(a, Result::Left), Map(b, Result::Right));
}

// Calls the action with the current value as an option and, if that was empty, again on completion.
template <class A, class F>
void nowAndOnComplete(const Future<A>& future, F action) {
    Option<A> now = future.value();
    action(now);
    if (!now) Subscribe(future, [action](const A& a) mutable { action(Option<A>::Some(a)); });
}
template <class A, class F>
ISubscription OnCompleteCancellable(const Future<A>& future, F action) {
    return Subscribe(future, std::move(action));
}

} // namespace FutureExts

} // namespace library
