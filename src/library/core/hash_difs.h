#pragma once

#include "library/values/equality.h"

#include <optional>
#include <utility>

namespace library {

// Detects by their hash whether a group of values has changed since the last call. A hash collision hides a change, so
// don't use it where every change matters.
//
//     if (m_SizeDifs.Push(m_Width, m_Height)) LogSize();
class HashDifs {
public:
    // Returns true if the values have changed, and on the first call.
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
