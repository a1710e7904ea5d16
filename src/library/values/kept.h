#pragma once

#include "engine/objects/ref.h"
#include "layers.h"

#include <string>
#include <string_view>
#include <type_traits>

namespace library {

template <class A>
constexpr bool IsObjectPointer() {
    if constexpr (std::is_pointer_v<A>)
        return std::is_base_of_v<Object, std::remove_pointer_t<A>>;
    else
        return false;
}

template <class A>
auto KeptForm() {
    using Plain = std::decay_t<A>;
    if constexpr (std::is_convertible_v<Plain, std::string_view>)
        return std::type_identity<std::string>();
    else if constexpr (IsObjectPointer<Plain>())
        return std::type_identity<Ref<std::remove_pointer_t<Plain>>>();
    else
        return std::type_identity<Plain>();
}

// The type in which a value type keeps an A: a text of its own for any text, a `Ref` for a pointer to an engine object.
template <class A>
using Kept = typename decltype(KeptForm<A>())::type;

// An absent reference, one whose object was destroyed, an empty pointer or function: whatever equals `nullptr`.
template <class A>
bool IsAbsent(const A& value) {
    if constexpr (std::is_same_v<A, std::string_view>)
        return false; // compared with `nullptr`, it would read a text from there
    else if constexpr (requires { value == nullptr; })
        return value == nullptr;
    else
        return false;
}

// Where a value or a function that makes it may be given: the value.
template <class V>
decltype(auto) Given(V&& value) {
    if constexpr (std::is_invocable_v<V&>)
        return value();
    else
        return std::forward<V>(value);
}

// What is made either of one or of the other.
template <class A, class B>
using Common = Kept<std::common_type_t<A, B>>;

} // namespace library
