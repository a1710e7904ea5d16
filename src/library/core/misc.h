#pragma once

#include "library/core/lists.h"
#include "library/values/text.h"

#include <utility>
#include <vector>

namespace library {

namespace Misc {

inline constexpr float Epsilen = 1e-4f;

// Returns a copy of the elements from `start` on.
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

// Returns unused memory to the system. Takes a few milliseconds: call it after loading.
void FreeUpMemory();

} // namespace Misc

namespace Exceptions {

// Creates the error to throw for an invalid value.
template <class T>
OutOfRangeError argumentOutOfRangeException(const T& o) {
    return OutOfRangeError("out of range: " + ToText(o));
}

} // namespace Exceptions

// Flags for objects that are recreated on each run and so never saved.
namespace ObjectFlags {

inline constexpr int DontSave = 20, HideAndDontSave = 29;

} // namespace ObjectFlags

} // namespace library
