#pragma once

#include <cstdint>
#include <string_view>

namespace engine {

// Every object is on one of 32 numbered layers. Queries select layers with a bit mask.
class Layers {
public:
    static int Find(std::string_view name); // returns -1 for an unknown name
    static uint32_t Mask(std::string_view name) {
        int layer = Find(name);
        return layer < 0 ? 0 : 1u << layer;
    }
};

} // namespace engine
