#pragma once

#include "library/values/cast.h"
#include "library/values/option.h"

namespace library {

inline namespace Extensions {

// The value, or what the function makes, if the condition holds.
template <class V>
auto Opt(bool condition, V valueGetter) {
    using Result = decltype(Option<>::Some(Given(valueGetter)));
    return condition ? Option<>::Some(Given(valueGetter)) : Result();
}
// Whether it holds something that the predicate accepts, or that equals the value.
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

// Of references to objects.
template <class B, class A>
auto TryDownCast(const A& a) {
    return Option<>::A(CastTo<B>(a));
}
template <class B, class A>
auto UpCast(const A& a) {
    return CastTo<B>(a);
}

// For the middle of an expression.
template <class A, class F>
    requires std::invocable<F&, A>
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
    return value = std::move(a), true;
}
void WriteTapped(const std::string& label, const std::string& text);
// Writes "label=text" to the console, for a look into running code.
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
