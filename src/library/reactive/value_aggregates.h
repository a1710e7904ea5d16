#pragma once

#include "library/reactive/read_only_list.h"
#include "library/reactive/value_operators.h"

namespace library {

// The plain code behind them.
namespace value_aggregates {

using Predicate = std::function<bool(const void* value)>;
// Makes an option of the value, empty for none.
using BoxOption = Boxed (*)(const void* value);
std::shared_ptr<ValueState> AnyThat(std::vector<IRxVersioned> vals, Predicate predicate, Action<> onComputeInvoke,
                                    BoxFunction box, BoxOption option, ValueType type);

} // namespace value_aggregates

inline namespace RxValOps {

// The first value that matches. While it has subscribers it stays with the one it showed, whatever comes to match
// before it, and also when that one changes to another that matches: only whether there is one is always exact.
template <class A, class F>
IRxVal<Option<A>> AnyThat(const std::vector<IRxVal<A>>& vals, F predicate, Action<> onComputeInvoke = nullptr) {
    auto matches = [predicate](const void* value) mutable { return predicate(*static_cast<const A*>(value)); };
    auto option = [](const void* value) {
        auto found = value ? Option<A>::Some(*static_cast<const A*>(value)) : Option<A>();
        return Box<Option<A>>(&found);
    };
    std::vector<IRxVersioned> sources(vals.begin(), vals.end());
    return IRxVal<Option<A>>(value_aggregates::AnyThat(std::move(sources), matches, std::move(onComputeInvoke), Box<A>,
                                                       option, TypeOf<Option<A>>()));
}

// Whether any of them equals `searchFor`.
template <class A, class Eq = bool (*)(const A&, const A&)>
IRxVal<bool> AnyOf(const std::vector<IRxVal<A>>& vals, std::type_identity_t<A> searchFor, Eq eq = Same<A>) {
    return Map(AnyThat(vals, [=](const A& v) { return eq(v, searchFor); }), &Option<A>::isSome);
}
// Whether `toBool` is as searched for, for any of them.
template <class A, std::predicate<const A&> F>
IRxVal<bool> AnyOf(const std::vector<IRxVal<A>>& vals, F toBool, bool searchFor) {
    return Map(AnyThat(vals, [=](const A& v) { return toBool(v) == searchFor; }), &Option<A>::isSome);
}

// All values in one list: a new one, and so a change, whenever one of them changes.
template <class A>
IRxVal<IReadOnlyList<A>> JoinAll(const std::vector<IRxVal<A>>& rxValues) {
    return Traverse(rxValues, [](const std::vector<IRxVal<A>>& all) {
        std::vector<A> values;
        for (const IRxVal<A>& one : all) values.push_back(one.value());
        return ReadOnly(std::move(values));
    });
}
// Joined one after the other, from `zero` on.
template <class A, class F>
IRxVal<A> JoinAll(const std::vector<IRxVal<A>>& rxValues, std::type_identity_t<A> zero, F join) {
    return Traverse(rxValues, [zero, join](const std::vector<IRxVal<A>>& all) mutable {
        A joined = zero;
        for (const IRxVal<A>& one : all) joined = join(joined, one.value());
        return joined;
    });
}
// Without the empty ones.
template <class A>
IRxVal<IReadOnlyList<A>> JoinAllOptions(const std::vector<IRxVal<Option<A>>>& rxValues) {
    return Traverse(rxValues, [](const std::vector<IRxVal<Option<A>>>& all) {
        std::vector<A> values;
        for (const auto& one : all)
            if (auto value = one.value()) values.push_back(*value);
        return ReadOnly(std::move(values));
    });
}

// Computed anew from a value and the events of a stream: `zipper(value, event or none, result before or none)`. Events
// count only while it has subscribers, or its mode keeps it following.
template <class TResult, class TData, class TEvent, class F>
IRxVal<TResult> ZipWithObservable(const IRxVal<TData>& rxVal, const IRxObservable2<TEvent>& observable,
                                  const RxObservableToIRxValMode& mode, F zipper) {
    auto maybePreviousResult = std::make_shared<Option<TResult>>();
    auto compute = [=](const TData& data, const Option<TEvent>& maybeEvent) mutable {
        TResult result = zipper(data, maybeEvent, std::as_const(*maybePreviousResult));
        *maybePreviousResult = Option<TResult>::Some(result);
        return result;
    };
    auto computeFromPull = [=]() mutable { return compute(rxVal.value(), {}); };
    auto follow = [=](IObserver<TResult> push) -> ISubscription {
        auto& untracked = NoOpDisposableTracker::instance;
        ISubscription toValue =
            rxVal.SubscribeWithoutEmit(untracked, [=](const TData& d) mutable { push(compute(d, {})); });
        return Join(toValue, Subscribe(observable, untracked, [=](const TEvent& e) mutable {
                        push(compute(rxVal.value(), Option<TEvent>::Some(e)));
                    }));
    };
    reactive::Ref<RxVersion> lastSeenVersion(rxVal.version());
    auto version = Val<>::A([rxVal] { return rxVal.version(); });
    RxVal<TResult> rx(computeFromPull(),
                      RxVal<>::RecomputeValue::FromCompute(version, lastSeenVersion, computeFromPull), follow);
    mode.Apply(rx);
    return rx;
}
// The example only tells the type of the result.
template <class TResult, class TData, class TEvent, class F>
IRxVal<TResult> ZipWithObservable(const IRxVal<TData>& rxVal, const IRxObservable2<TEvent>& observable,
                                  const RxObservableToIRxValMode& mode, const TResult& /*resultExample*/, F zipper) {
    return ZipWithObservable<TResult>(rxVal, observable, mode, zipper);
}

} // namespace RxValOps

} // namespace library
