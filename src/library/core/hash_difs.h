#pragma once

#include "library/values/equality.h"

#include <optional>
#include <utility>

namespace library {

// Tells whether a group of values has changed since it was last asked:
//
//     if (m_ColorDifs.Push(m_Color, m_ColorTo)) BuildColors();
class HashDifs {
public:
    // True the first time.
    template <class... A>
    bool Push(const A&... items) {
        int32_t hash = 0;
        ((hash = CombineHashes(hash, HashOf(items))), ...);
        return std::exchange(m_PrevHash, hash) != hash;
    }

private:
    std::optional<int32_t> m_PrevHash;
};

} // namespace library
