#pragma once

#include "library/values/equality.h"

#include <optional>
#include <utility>

namespace library {

// Tells whether a group of values has changed since it was last asked. Now and then two groups share a hash, and the
// change goes unseen: not for what must follow every one.
//
//     if (m_SizeDifs.Push(m_Width, m_Height)) LogSize();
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
