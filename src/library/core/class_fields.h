#pragma once

#include "engine/objects/component_class.h"
#include "library/values/kept.h"

#include <vector>

namespace library::Misc {

// Returns the listed fields of the component's class whose declared type is exactly T, in order.
template <class T>
std::vector<const Field*> GetClassFields(const Component& object) {
    std::vector<const Field*> found;
    for (const Field& field : object.GetClass().fields.fields)
        if (*field.ops->type == typeid(T)) found.push_back(&field);
    return found;
}
// Returns the first such field, or null.
template <class T>
const Field* GetClassField(const Component& object) {
    auto found = GetClassFields<T>(object);
    return found.empty() ? nullptr : found.front();
}
template <class T, class F>
void RunClassFields(Component& object, F&& f) {
    if (IsAbsent(f)) return;
    for (const Field* field : GetClassFields<T>(object)) f(*static_cast<T*>(field->In(&object)));
}

} // namespace library::Misc
