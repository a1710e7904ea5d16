#pragma once

#include "layers.h"

namespace library {

// Run-time state or a cache inside a record that is copied with its component. A copy starts with the default value,
// so that it never drives the original's objects.
template <class T>
struct Transient {
    T value{};

    Transient() = default;
    Transient(const Transient&) {}
    Transient& operator=(const Transient&) {
        value = T{};
        return *this;
    }
};

} // namespace library
