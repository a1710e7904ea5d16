#pragma once

#include "layers.h"

#include <memory>
#include <vector>

namespace library {

// A list that nobody changes any more; it may be absent. Two of them are equal only when they are the same one, so a
// reactive value of such a list changes with every new list.
template <class A>
using IReadOnlyList = std::shared_ptr<const std::vector<A>>;

template <class A>
IReadOnlyList<A> ReadOnly(std::vector<A> items) {
    return std::make_shared<const std::vector<A>>(std::move(items));
}

} // namespace library
