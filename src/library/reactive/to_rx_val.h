#pragma once

#include "library/reactive/value_operators.h"

namespace library {

// The type-erased implementation.
namespace to_rx_val {

using Mapper = std::function<Boxed(const void* event, const void* soFar)>;
std::shared_ptr<ValueState> Fold(const IRxObservable2<>& o, Boxed initial, Mapper mapper, ValueType type);

} // namespace to_rx_val

// Values derived from streams. The mode sets whether the value follows the stream while it has no subscribers.
inline namespace ObservableOps {

// Starts at `initial`; each event turns it into `mapper(event, value so far)`, or `mapper(event)`.
//
//     ToRxVal(turns, RxObservableToIRxValMode::notUpdatedWithoutSubscribers, 0,
//             [](int turn, int sum) { return sum + turn; });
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
// Holds the latest event.
template <class A>
IRxVal<A> ToRxVal(const IRxObservable2<A>& o, const RxObservableToIRxValMode& mode, std::type_identity_t<A> initial) {
    return ToRxVal(o, mode, std::move(initial), [](const A& a) { return a; });
}
// Holds the function's result, computed now and at each event.
template <std::invocable F>
auto ToRxVal(const IRxObservable2<Unit>& o, const RxObservableToIRxValMode& mode, F mapper) {
    auto initial = mapper();
    return ToRxVal(o, mode, std::move(initial), [mapper](Unit) mutable { return mapper(); });
}
// Does the same, but recomputes at each read while it has no subscribers.
template <std::invocable F>
auto ToRxVal(const IRxObservable2<Unit>& o, F computeValue) {
    using A = Kept<std::invoke_result_t<F&>>;
    auto follow = [o, computeValue](IObserver<A> push) -> ISubscription {
        return Subscribe(o, NoOpDisposableTracker::instance, [=](Unit) mutable { push(computeValue()); });
    };
    return IRxVal<A>(RxVal<A>(computeValue(), RxVal<>::RecomputeValue::Always(computeValue), follow));
}

// Holds the value of the latest non-empty event.
template <class A>
IRxVal<A> CollectLastValue(const IRxObservable2<Option<A>>& rx, const RxObservableToIRxValMode& mode,
                           std::type_identity_t<A> initialValue) {
    return ToRxVal(Collect(rx, [](const Option<A>& a) { return a; }), mode, std::move(initialValue));
}

} // namespace ObservableOps

} // namespace library
