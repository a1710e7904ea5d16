#pragma once

#include "library/reactive/read_only_list.h"
#include "library/reactive/value_operators.h"

namespace library {

// The type-erased implementation.
namespace value_aggregates {

using Predicate = std::function<bool(const void* value)>;
// Wraps the value in an option, empty for null.
using BoxOption = Boxed (*)(const void* value);
std::shared_ptr<ValueState> AnyThat(std::vector<IRxVersioned> vals, Predicate predicate, Action<> onComputeInvoke,
                                    BoxFunction box, BoxOption option, ValueType type);

} // namespace value_aggregates

inline namespace RxValOps {

// Holds the first value that matches. While it has subscribers it keeps its current result, even if an earlier source
// starts to match or the chosen one changes to another matching value: only whether there is a match is always exact.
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

// Holds whether any of the values equals `searchFor`.
template <class A, class Eq = bool (*)(const A&, const A&)>
IRxVal<bool> AnyOf(const std::vector<IRxVal<A>>& vals, std::type_identity_t<A> searchFor, Eq eq = Same<A>) {
    return Map(AnyThat(vals, [=](const A& v) { return eq(v, searchFor); }), &Option<A>::isSome);
}
// Holds whether `toBool` returns `searchFor` for any of the values.
template <class A, std::predicate<const A&> F>
IRxVal<bool> AnyOf(const std::vector<IRxVal<A>>& vals, F toBool, bool searchFor) {
    return Map(AnyThat(vals, [=](const A& v) { return toBool(v) == searchFor; }), &Option<A>::isSome);
}

// Holds all values in a list. Each change of a source creates a new list, which counts as a change.
template <class A>
IRxVal<IReadOnlyList<A>> JoinAll(const std::vector<IRxVal<A>>& rxValues) {
    return Traverse(rxValues, [](const std::vector<IRxVal<A>>& all) {
        std::vector<A> values;
        for (const IRxVal<A>& one : all) values.push_back(one.value());
        return ReadOnly(std::move(values));
    });
}
// Folds the values with `join`, starting from `zero`.
template <class A, class F>
IRxVal<A> JoinAll(const std::vector<IRxVal<A>>& rxValues, std::type_identity_t<A> zero, F join) {
    return Traverse(rxValues, [zero, join](const std::vector<IRxVal<A>>& all) mutable {
        A joined = zero;
        for (const IRxVal<A>& one : all) joined = join(joined, one.value());
        return joined;
    });
}
// Holds the values of the non-empty options.
template <class A>
IRxVal<IReadOnlyList<A>> JoinAllOptions(const std::vector<IRxVal<Option<A>>>& rxValues) {
    return Traverse(rxValues, [](const std::vector<IRxVal<Option<A>>>& all) {
        std::vector<A> values;
        for (const auto& one : all)
            if (auto value = one.value()) values.push_back(*value);
        return ReadOnly(std::move(values));
    });
}

// Combines a value and a stream with `zipper(value, optional event, optional previous result)`. Events count only while
// the result has subscribers, or its mode keeps it updated.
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
// The example is only used to deduce the result type.
template <class TResult, class TData, class TEvent, class F>
IRxVal<TResult> ZipWithObservable(const IRxVal<TData>& rxVal, const IRxObservable2<TEvent>& observable,
                                  const RxObservableToIRxValMode& mode, const TResult& /*resultExample*/, F zipper) {
    return ZipWithObservable<TResult>(rxVal, observable, mode, zipper);
}

} // namespace RxValOps

} // namespace library
