#pragma once

#include <cstddef>
#include <tuple>
#include <utility>

namespace library {

// Calls `f` with the last `Count` arguments moved to the front, so that the rest can be a parameter pack. For
// operations that take two to fifteen sources followed by a function.
template <size_t Count, class F, class... Args>
auto LastFirst(F f, Args&&... args) {
    constexpr size_t sources = sizeof...(Args) - Count;
    static_assert(sources >= 2 && sources <= 15);
    auto all = std::forward_as_tuple(args...);
    auto call = [&]<size_t... Last, size_t... Source>(std::index_sequence<Last...>, std::index_sequence<Source...>) {
        return f(std::get<sources + Last>(all)..., std::get<Source>(all)...);
    };
    return call(std::make_index_sequence<Count>(), std::make_index_sequence<sources>());
}

} // namespace library
