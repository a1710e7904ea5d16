#pragma once

#include "library/reactive/value_operators.h"

namespace library {

// The plain code behind them.
namespace to_rx_val {

using Mapper = std::function<Boxed(const void* event, const void* soFar)>;
std::shared_ptr<ValueState> Fold(const IRxObservable2<>& o, Boxed initial, Mapper mapper, ValueType type);

} // namespace to_rx_val

// Values made from streams. The mode says whether the value follows the stream while nobody is subscribed to it.
inline namespace ObservableOps {

// Starts at `initial`; each event turns it into `mapper(event, value so far)`, or `mapper(event)`.
//
//     ToRxVal(turns, RxObservableToIRxValMode::notUpdatedWithoutSubscribers, 0, [](int turn, int sum) { return sum +
//     turn; });
template <class A, class V, class F, class B = Kept<V>>
IRxVal<B> ToRxVal(const IRxObservable2<A>& o, const RxObservableToIRxValMode& mode, V initial, F mapper) {
    auto fold = [mapper](const void* event, const void* soFar) mutable {
        const A& a = *static_cast<const A*>(event);
        B b = [&]() -> B {
            if constexpr (std::invocable<F&, const A&, const B&>)
                return mapper(a, *static_cast<const B*>(soFar));
            else
                return std::invoke(mapper, a);
        }();
        return Box<B>(&b);
    };
    B first = std::move(initial);
    IRxVal<B> rx(to_rx_val::Fold(o, Box<B>(&first), fold, TypeOf<B>()));
    mode.Apply(rx);
    return rx;
}
// Follows the stream until the tracker is disposed.
template <class A, class V, class F>
auto ToRxVal(const IRxObservable2<A>& o, ITracker& tracker, V initial, F mapper) {
    return ToRxVal(o, RxObservableToIRxValMode::UpdatedWithoutSubscribers(tracker), std::move(initial), mapper);
}
// The latest event.
template <class A>
IRxVal<A> ToRxVal(const IRxObservable2<A>& o, const RxObservableToIRxValMode& mode, std::type_identity_t<A> initial) {
    return ToRxVal(o, mode, std::move(initial), [](const A& a) { return a; });
}
// What the function gives now, and then at each event.
template <std::invocable F>
auto ToRxVal(const IRxObservable2<Unit>& o, const RxObservableToIRxValMode& mode, F mapper) {
    auto initial = mapper();
    return ToRxVal(o, mode, std::move(initial), [mapper](Unit) mutable { return mapper(); });
}
// The same, but while nobody is subscribed it is computed at each read.
template <std::invocable F>
auto ToRxVal(const IRxObservable2<Unit>& o, F computeValue) {
    using A = Kept<std::invoke_result_t<F&>>;
    auto follow = [o, computeValue](IObserver<A> push) -> ISubscription {
        return Subscribe(o, NoOpDisposableTracker::instance, [=](Unit) mutable { push(computeValue()); });
    };
    return IRxVal<A>(RxVal<A>(computeValue(), RxVal<>::RecomputeValue::Always(computeValue), follow));
}

// What the latest event that held something held.
template <class A>
IRxVal<A> CollectLastValue(const IRxObservable2<Option<A>>& rx, const RxObservableToIRxValMode& mode,
                           std::type_identity_t<A> initialValue) {
    return ToRxVal(Collect(rx, [](const Option<A>& a) { return a; }), mode, std::move(initialValue));
}

} // namespace ObservableOps

} // namespace library
