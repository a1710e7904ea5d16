#pragma once

#include "layers.h"

#include <string>
#include <vector>

namespace library {

// A scratch container borrowed for a scope: it starts empty, keeps its capacity, and returns to the pool automatically.
// Main thread only.
//
//     auto open = StackPool<Ref<SceneObject>>::Get();
//     open->push_back(root);
template <class T>
class Pooled {
public:
    Pooled() {
        if (Idle().empty()) return;
        m_Object = std::move(Idle().back());
        Idle().pop_back();
    }
    ~Pooled() {
        if (Idle().size() >= MaxIdle) return;
        if constexpr (requires { m_Object.Clear(); })
            m_Object.Clear();
        else
            m_Object.clear();
        Idle().push_back(std::move(m_Object));
    }
    Pooled(Pooled&&) = default;

    T& operator*() { return m_Object; }
    T* operator->() { return &m_Object; }

    static constexpr size_t MaxIdle = 10000;
    static std::vector<T>& Idle() {
        static auto* idle = new std::vector<T>; // never destroyed: destructors of other statics may still borrow
        return *idle;
    }

private:
    T m_Object;
};

template <class A>
struct StackPool {
    static Pooled<std::vector<A>> Get() { return {}; }
};

struct StringBuilderPool {
    static Pooled<std::string> Get() { return {}; }
};

} // namespace library
