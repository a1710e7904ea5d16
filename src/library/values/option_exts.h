#pragma once

#include "library/values/cast.h"
#include "library/values/option.h"

namespace library {

inline namespace Extensions {

// Returns the value, or the function's result, if the condition is true; else an empty option.
template <class V>
auto Opt(bool condition, V valueGetter) {
    using Result = decltype(Option<>::Some(ValueOrResult(valueGetter)));
    return condition ? Option<>::Some(ValueOrResult(valueGetter)) : Result();
}
// Returns whether the option holds a value that satisfies the predicate, or equals the given value.
template <class A, class P>
bool Exists(const Option<A>& opt, P&& predicateOrValue) {
    if constexpr (std::is_invocable_v<P&, const A&>)
        return opt && std::invoke(predicateOrValue, *opt);
    else
        return opt && *opt == predicateOrValue;
}
template <class A>
Option<A> Flatten(const Option<Option<A>>& opt) {
    return *opt;
}
inline bool IsNoneOrFalse(const Option<bool>& opt) { return !opt.GetOrElse(false); }
inline bool IsNoneOrTrue(const Option<bool>& opt) { return opt.GetOrElse(true); }

// Downcasts a reference to an object; returns an empty option if that fails.
template <class B, class A>
auto TryDownCast(const A& a) {
    return Option<>::A(CastTo<B>(a));
}
template <class B, class A>
auto UpCast(const A& a) {
    return CastTo<B>(a);
}

// Calls `fn` with `a`, for use in the middle of an expression.
template <class A, class F>
    requires(std::invocable<F&, A>)
decltype(auto) AndThen(A&& a, F&& fn) { return std::invoke(fn, std::forward<A>(a)); }
template <class A, class F>
A Tap(A a, F&& act) {
    std::invoke(act, a);
    return a;
}
template <class A>
A Out(A a, std::type_identity_t<A>& value) {
    return value = a;
}
template <class A>
bool OutAndReturnTrue(A a, std::type_identity_t<A>& value) {
    value = std::move(a);
    return true;
}
void WriteTapped(const std::string& label, const std::string& text);
// Writes "label=text" to the console, for debugging.
template <class A, class F = std::nullptr_t>
A TapLog(A a, const std::string& label, F toStr = nullptr) {
    if constexpr (std::is_null_pointer_v<F>)
        WriteTapped(label, IsAbsent(a) ? "null" : ToText(a));
    else
        WriteTapped(label, std::invoke(toStr, a));
    return a;
}

} // namespace Extensions

} // namespace library
