#pragma once

#include <cstdint>
#include <initializer_list>
#include <span>
#include <string_view>
#include <type_traits>
#include <vector>

namespace engine {

struct EnumName {
    std::string_view name;
    int64_t value;
};

// Splits the comma-separated enumerator names. `names` must outlive the result.
std::vector<EnumName> SplitEnumNames(std::string_view names);

template <class E>
std::vector<EnumName> MakeEnumNames(std::string_view names, std::initializer_list<E> values) {
    std::vector<EnumName> made = SplitEnumNames(names);
    size_t i = 0;
    for (E value : values) made[i++].value = static_cast<int64_t>(value);
    return made;
}

// Use next to an enum, in its namespace: ENUM_NAMES(Direction, Left, Right). Its values can then be written, read and
// logged by name. An enum without it is stored as a number.
#define ENUM_NAMES(Enum, ...)                                                                                          \
    inline std::span<const ::engine::EnumName> EnumNamesOf(Enum) {                                                     \
        using enum Enum;                                                                                               \
        static const auto names = ::engine::MakeEnumNames<Enum>(#__VA_ARGS__, {__VA_ARGS__});                          \
        return names;                                                                                                  \
    }

// Returns the names and values in declaration order; empty without ENUM_NAMES.
template <class E>
    requires(std::is_enum_v<E>)
std::span<const EnumName> NamesOf() {
    if constexpr (requires { EnumNamesOf(E{}); })
        return EnumNamesOf(E{});
    else
        return {};
}

} // namespace engine
