#pragma once

#include "engine/basics/ref.h"
#include "layers.h"

#include <memory>

namespace library {

// Casts the reference to T, keeping the kind of reference. Returns null if the object isn't a T.
template <class T, class U>
Ref<T> CastTo(const Ref<U>& reference) {
    return dynamic_cast<T*>(reference.Get());
}
template <class T, class U>
Ref<T> CastTo(U* pointer) {
    return dynamic_cast<T*>(pointer);
}
template <class T, class U>
std::shared_ptr<T> CastTo(const std::shared_ptr<U>& shared) {
    return std::dynamic_pointer_cast<T>(shared);
}

} // namespace library
