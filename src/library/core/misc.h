#pragma once

#include "library/core/lists.h"
#include "library/values/text.h"

#include <utility>
#include <vector>

namespace library {

namespace Misc {

inline constexpr float Epsilen = 1e-4f;

// Copies what comes from `start` on.
template <class T>
std::vector<T> Splice(const std::vector<T>& source, int start) {
    int64_t from = std::clamp<int64_t>(start, 0, static_cast<int64_t>(source.size()));
    return {source.begin() + from, source.end()};
}
template <class T>
void Swap(T& a, T& b) {
    std::swap(a, b);
}
template <class T>
std::vector<T>& Shuffle(std::vector<T>& list) {
    ListExtensions::Shuffle(list);
    return list;
}

// Gives memory that is no longer used back to the device. Takes a few milliseconds: for after a load.
void FreeUpMemory();

} // namespace Misc

namespace Exceptions {

// To be thrown for a value that can't be.
template <class T>
OutOfRangeError argumentOutOfRangeException(const T& o) {
    return OutOfRangeError("out of range: " + ToText(o));
}

} // namespace Exceptions

// Marks of objects that are made anew each time and thus never stored.
namespace ObjectFlags {

inline constexpr int DontSave = 20, HideAndDontSave = 29;

} // namespace ObjectFlags

} // namespace library
