#pragma once

#include <cstdint>
#include <string_view>

namespace engine {

// Objects stand on one of 32 numbered layers; queries ask for some of them by a mask with a bit for each.
class Layers {
public:
    static int Find(std::string_view name); // -1 when there is none
    static uint32_t Mask(std::string_view name) {
        int layer = Find(name);
        return layer < 0 ? 0 : 1u << layer;
    }
};

} // namespace engine
