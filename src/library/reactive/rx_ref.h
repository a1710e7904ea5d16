#pragma once

#include "library/reactive/rx_val.h"

namespace library {

// A writable reactive value. Expose it as an `IRxVal`, which is read-only:
//
//     IRxVal<bool> isOpen() const { return m_IsOpen; }
//     RxRef<bool> m_IsOpen{false};
template <class A>
class IRxRef : public IRxVal<A> {
public:
    IRxRef() = default;
    explicit IRxRef(std::shared_ptr<SettableState> state)
        : IRxVal<A>(std::move(state)) {}

    using IRxVal<A>::value;
    void value(const A& now) const { static_cast<SettableState&>(IRxVal<A>::State()).value(&now); }

    std::string ToString() const {
        return "RxRef(" + ToText(this->subscriberCount()) + " subs, version=" + ToText(this->version()) +
               ", value=" + ToText(value()) + ")";
    }
};

template <class A = void>
class RxRef : public IRxRef<A> {
public:
    explicit RxRef(const A& value)
        : IRxRef<A>(MakeSettable(Box<A>(&value), TypeOf<A>())) {}
    // `comparer(known, now)` returns true if there is no change.
    template <std::predicate<const A&, const A&> Comparer>
    RxRef(const A& value, Comparer comparer)
        : IRxRef<A>(MakeSettable(Box<A>(&value), TypeOf<A>(comparer))) {}
};

template <>
class RxRef<void> {
public:
    template <class B, class... Comparer>
    static IRxRef<Kept<B>> A(B value, Comparer... comparer) {
        return RxRef<Kept<B>>(value, comparer...);
    }
};

inline namespace RxRefOps {

// Returns a read-only handle to the same value.
template <class A>
IRxVal<A> AsVal(const IRxRef<A>& rx) {
    return rx;
}

} // namespace RxRefOps

} // namespace library
