#pragma once

#include "engine/basics/enum_names.h"
#include "layers.h"

#include <algorithm>

namespace library {

template <class A>
struct EnumUtils {
    // One for every name, in the order of the values read as unsigned numbers: negative ones come last.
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
