#pragma once

#include "engine/basics/ref.h"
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

// The type in which value types store an A: `std::string` for any string, `Ref` for a pointer to an engine object.
template <class A>
using Kept = typename decltype(KeptForm<A>())::type;

// Returns whether the value equals `nullptr`: a null reference, pointer or function, or a destroyed object.
template <class A>
bool IsAbsent(const A& value) {
    if constexpr (std::is_function_v<A>)
        return false; // g++ warns of comparing it
    else if constexpr (std::is_same_v<A, std::string_view>)
        return false; // comparing with `nullptr` would read a string from a null pointer
    else if constexpr (requires { value == nullptr; })
        return value == nullptr;
    else
        return false;
}

// Returns the value, or its result if it is a function.
template <class V>
decltype(auto) ValueOrResult(V&& value) {
    if constexpr (std::is_invocable_v<V&>)
        return value();
    else
        return std::forward<V>(value);
}

// The stored form of the common type of A and B.
template <class A, class B>
using Common = Kept<std::common_type_t<A, B>>;

} // namespace library
