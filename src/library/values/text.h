#pragma once

#include "engine/basics/enum_names.h"
#include "engine/basics/errors.h"
#include "engine/basics/ref.h"
#include "engine/maths/rotation.h"
#include "engine/maths/shapes.h"
#include "layers.h"

#include <exception>
#include <memory>
#include <string>
#include <string_view>

namespace library {

// `ToText(x)` converts any value to a string, for logs, labels, keys and the strings of other values. To support a
// type, give it a member `std::string ToString() const`. Null gives an empty string.

inline std::string ToText(std::string_view text) { return std::string(text); }
std::string ToText(const Object* object);
std::string ToText(const RefBase& reference);
std::string ToText(const std::exception_ptr& error);
// "(1, 2.5, 0)"
std::string ToText(Vector2 value);
std::string ToText(Vector3 value);
std::string ToText(Color value);
std::string ToText(Quaternion value);

// Returns the shortest digits that parse back to the same number.
std::string NumberText(float value);
std::string NumberText(double value);
// Returns the value's name, or its number if it has none.
std::string EnumText(std::span<const EnumName> names, int64_t value);

template <class T>
    requires(std::is_arithmetic_v<T>)
std::string ToText(T value) {
    if constexpr (std::is_same_v<T, bool>)
        return value ? "True" : "False";
    else if constexpr (std::is_same_v<T, char>)
        return std::string(1, value);
    else if constexpr (std::is_floating_point_v<T>)
        return NumberText(value);
    else
        return std::to_string(value);
}

template <class E>
    requires(std::is_enum_v<E>)
std::string ToText(E value) { return EnumText(NamesOf<E>(), static_cast<int64_t>(value)); }

template <class T>
    requires requires(const T& value) { value.ToString(); }
std::string ToText(const T& value) { return value.ToString(); }

template <class T>
std::string ToText(const std::shared_ptr<T>& shared) {
    return shared ? ToText(*shared) : "";
}

template <class T>
concept AcceptedByToText = requires(const T& value) {
    ToText(value);
};

// For messages about values of any type: a type without `ToText` is shown by its class name.
template <class T>
struct HasText : std::bool_constant<AcceptedByToText<T>> {};
template <template <class...> class Wrapper, class... Inner>
    requires(!std::is_convertible_v<Wrapper<Inner...>, std::string_view> &&
             !std::is_base_of_v<RefBase, Wrapper<Inner...>>)
struct HasText<Wrapper<Inner...>>
    : std::bool_constant<AcceptedByToText<Wrapper<Inner...>> && (HasText<Inner>::value && ...)> {};
template <class T>
std::string TextOrName(const T& value) {
    if constexpr (HasText<T>::value)
        return ToText(value);
    else
        return ReadableName(typeid(T));
}

} // namespace library
