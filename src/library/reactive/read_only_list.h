#pragma once

#include "layers.h"

#include <memory>
#include <vector>

namespace library {

// An immutable list; may be null. Lists compare by identity, so a reactive value of one changes with every new list.
template <class A>
using IReadOnlyList = std::shared_ptr<const std::vector<A>>;

template <class A>
IReadOnlyList<A> ReadOnly(std::vector<A> items) {
    return std::make_shared<const std::vector<A>>(std::move(items));
}

} // namespace library
