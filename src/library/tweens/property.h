#pragma once

#include "layers.h"

#include <functional>
#include <type_traits>

namespace library {

// A readable and writable property of a class, expressed as a type: a field, or a getter and a setter.
//
//     Property<&Renderer::m_Color>
//     Property<&SceneObject::LocalScale, &SceneObject::SetLocalScale>
template <auto Read, auto Write = Read>
struct Property {
private:
    template <class T, class Member>
    static T ClassOf(Member T::*);

public:
    using Target = decltype(ClassOf(Read));
    using Value = std::decay_t<std::invoke_result_t<decltype(Read), const Target&>>;

    static Value Get(const Target& target) { return std::invoke(Read, target); }
    static void Set(Target& target, const Value& value) {
        if constexpr (std::is_member_object_pointer_v<decltype(Write)>)
            target.*Write = value;
        else
            (target.*Write)(value);
    }
};

} // namespace library
