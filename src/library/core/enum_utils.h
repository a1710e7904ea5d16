#pragma once

#include "engine/basics/enum_names.h"
#include "layers.h"

#include <algorithm>

namespace library {

template <class A>
struct EnumUtils {
    // Returns one value per name, sorted as unsigned numbers: negative values come last.
    static const std::vector<A>& values() {
        static const std::vector<A> values = [] {
            std::vector<A> listed;
            for (const EnumName& name : NamesOf<A>()) listed.push_back(static_cast<A>(name.value));
            std::ranges::stable_sort(listed, {}, [](A value) { return static_cast<uint64_t>(value); });
            return listed;
        }();
        return values;
    }
};

} // namespace library
