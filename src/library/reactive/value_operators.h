#pragma once

#include "engine/basics/scoped_value.h"
#include "library/reactive/rx_ref.h"
#include "library/reactive/stream_operators.h"

namespace library {

// The type-erased implementation of the operators.
namespace value_operators {

// Receives the values in the order of the sources.
using Zipper = std::function<Boxed(const std::vector<Boxed>& values)>;
std::shared_ptr<ValueState> Zip(std::vector<IRxVersioned> sources, Zipper zipper, ValueType type);

using Mapper = std::function<IRxVersioned(const void* value)>;
std::shared_ptr<ValueState> FlatMap(const IRxVersioned& source, Mapper mapper, ValueType type);

template <class A>
const A& Unbox(const Boxed& value) {
    return *static_cast<const A*>(value.get());
}

} // namespace value_operators

// Each operator derives a new value, which its sources update while it has subscribers, and which is otherwise updated
// when read. Its function runs once in the call, then only after a source has changed.
inline namespace RxValOps {

template <class A, class F>
auto Map(const IRxVal<A>& src, F mapper) {
    using B = Kept<std::invoke_result_t<F&, const A&>>;
    auto zipper = [mapper](const std::vector<Boxed>& values) mutable {
        B b = std::invoke(mapper, value_operators::Unbox<A>(values[0]));
        return Box<B>(&b);
    };
    return IRxVal<B>(value_operators::Zip({src}, zipper, TypeOf<B>()));
}
template <class A, class Data, class F>
auto Map(const IRxVal<A>& src, Data data, F mapper) {
    return Map(src, [data, mapper](const A& a) mutable { return mapper(a, data); });
}

// Follows the reactive value that the mapper returns for the source's value.
template <class A, class F, class B = typename std::invoke_result_t<F&, const A&>::Event>
    requires(std::derived_from<std::invoke_result_t<F&, const A&>, IRxVal<B>>)
IRxVal<B> FlatMap(const IRxVal<A>& src, F mapper) {
    auto choose = [mapper](const void* a) mutable -> IRxVersioned { return mapper(*static_cast<const A*>(a)); };
    return IRxVal<B>(value_operators::FlatMap(src, choose, TypeOf<B>()));
}

// Follows the reactive value in the option; stays empty if the option is empty.
template <class A>
IRxVal<Option<A>> Extract(const Option<IRxVal<A>>& rxOpt) {
    return rxOpt ? Map(*rxOpt, Some::a) : RxVal<>::A(Option<A>());
}
template <class A>
IRxVal<Option<A>> Extract(const Option<IRxRef<A>>& rxOpt) {
    return Extract(rxOpt.Map([](const IRxRef<A>& rx) { return AsVal(rx); }));
}

// These convert every combination of `Option` and `IRxVal` to an `IRxVal<Option<B>>`.
template <class B>
IRxVal<Option<B>> AsOptional(const IRxVal<Option<B>>& rx) {
    return rx;
}
template <class B>
IRxVal<Option<B>> AsOptional(const IRxVal<B>& rx) {
    return Map(rx, Some::a);
}
template <class B>
IRxVal<Option<B>> AsOptional(const Option<IRxVal<Option<B>>>& rxOpt) {
    return rxOpt ? *rxOpt : RxVal<>::A(Option<B>());
}
template <class B>
IRxVal<Option<B>> AsOptional(const Option<IRxVal<B>>& rxOpt) {
    return Extract(rxOpt);
}
// Follows the extractor's result for the source's value: a reactive value, of options or not, or an option of one.
// Holds an empty option while any of them is empty.
template <class A, class F>
auto OptFlatMap(const IRxVal<Option<A>>& source, F extractor) {
    return FlatMap(source, [extractor](const Option<A>& a) mutable {
        using Result = decltype(AsOptional(extractor(*a)));
        return a ? AsOptional(extractor(*a)) : Result(RxVal<>::A(typename Result::Event()));
    });
}

// Returns a mapper that replaces values rejected by the predicate with `onFiltered`: a value, or a function that is
// called each time.
template <class P, class V>
auto FilterMapper(P predicate, V onFiltered) {
    return
        [=](const auto& a) mutable { return predicate(a) ? a : std::decay_t<decltype(a)>(ValueOrResult(onFiltered)); };
}
template <class A, class P, class V>
IRxVal<A> Filter(const IRxVal<A>& rx, P predicate, V onFiltered) {
    return Map(rx, FilterMapper(std::move(predicate), std::move(onFiltered)));
}

// Passes the function the sources themselves. They are read first.
template <class A, class F>
auto Traverse(std::vector<IRxVal<A>> values, F traverseFn) {
    using B = Kept<std::invoke_result_t<F&, const std::vector<IRxVal<A>>&>>;
    std::vector<IRxVersioned> sources(values.begin(), values.end());
    auto zipper = [values, traverseFn](const std::vector<Boxed>&) mutable {
        B b = traverseFn(values);
        return Box<B>(&b);
    };
    return IRxVal<B>(value_operators::Zip(std::move(sources), zipper, TypeOf<B>()));
}

// Returns a writable value that follows the source until the tracker is disposed. Calls `onRxRefChange` with the first
// value, then with each change that didn't come from the source.
template <class A, class F>
IRxRef<A> AsRxRef(const IRxVal<A>& src, ITracker& tracker, F onRxRefChange) {
    RxRef<A> rxRef(src.value());
    auto processingSrcChange = std::make_shared<bool>(false);
    src.SubscribeWithoutEmit(tracker, [rxRef, processingSrcChange](const A& v) {
        ScopedValue processing(*processingSrcChange, true);
        rxRef.value(v);
    });
    Subscribe(rxRef, tracker, [onRxRefChange, processingSrcChange](const A& v) mutable {
        if (!*processingSrcChange) onRxRefChange(v);
    });
    return rxRef;
}

// Converts the value to a plain stream. Its first subscriber receives the current value immediately, later ones only
// the changes.
template <class A, class F>
auto ToEventSource(const IRxVal<A>& rxVal, F mapper) {
    return ObservableOps::Map(rxVal, std::move(mapper));
}
template <class A>
IRxObservable2<Unit> ToEventSource(const IRxVal<A>& o) {
    return DiscardValue(o);
}

// Samples the source at each event, until the tracker is disposed.
template <class A>
IRxVal<A> sampleOnEvent(const IRxVal<A>& src, ITracker& tracker, const IRxObservable2<Unit>& eventSource) {
    RxRef<A> rxRef(src.value());
    Subscribe(eventSource, tracker, [rxRef, src](Unit) { rxRef.value(src.value()); });
    return rxRef;
}

} // namespace RxValOps

} // namespace library
