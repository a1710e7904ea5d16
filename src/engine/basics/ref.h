#pragma once

#include "engine/basics/object.h"

#include <cstddef>
#include <type_traits>
#include <vector>

namespace engine {

// The maximum number of live objects. Untouched pages of the table cost no memory.
inline constexpr uint32_t MaxObjects = 1 << 20;
// The current generation of each slot. Slot 0 is never used, so a null Ref needs no special case.
inline uint32_t g_Generation[MaxObjects];

// The untyped part of a Ref, for copying, loading and saving. `m_Ptr` points to the Ref's static type.
struct RefBase {
    void* m_Ptr = nullptr;
    uint32_t m_Slot = 0;
    uint32_t m_Generation = 1;

    RefBase() = default;
    RefBase(void* pointer, const Object* object);
    bool Alive() const { return g_Generation[m_Slot] == m_Generation; }
    // Returns true if the Ref is null because its target was destroyed, not because it never had one.
    bool WasDestroyed() const { return m_Ptr && !Alive(); }
    // Returns the target as an Object, whatever the Ref's static type, or null.
    Object* Target() const;
};

[[noreturn]] void ThrowNullReference();

// A weak reference: becomes null when its target is destroyed. Dereferencing a null Ref throws. All null Refs are
// equal, so to recognise a destroyed object, compare addresses or hash codes.
template <class T>
class Ref : public RefBase {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    template <class U>
        requires(std::is_convertible_v<U*, T*>)
    Ref(U* pointer)
        : RefBase(Untyped(static_cast<T*>(pointer)), AsObject(pointer)) {}
    template <class U>
        requires(!std::is_same_v<U, T> && std::is_convertible_v<U*, T*>)
    Ref(const Ref<U>& other)
        : Ref(other.Get()) {}

    explicit operator bool() const { return Alive(); }
    T* Get() const { return Alive() ? static_cast<T*>(m_Ptr) : nullptr; }
    T& operator*() const {
        if (!Alive()) [[unlikely]]
            ThrowNullReference();
        return *static_cast<T*>(m_Ptr);
    }
    T* operator->() const { return &**this; }

    friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }
    friend bool operator==(const Ref& a, const T* b) { return a.Get() == b; }
    friend bool operator==(const Ref& a, std::nullptr_t) { return !a.Alive(); }

private:
    static void* Untyped(T* pointer) { return const_cast<std::remove_const_t<T>*>(pointer); }
    template <class U>
    static const Object* AsObject(U* pointer) {
        if constexpr (std::is_base_of_v<Object, U>)
            return pointer;
        else
            return dynamic_cast<const Object*>(pointer); // U is an interface with a virtual destructor
    }
};

template <class T>
Ref(T*) -> Ref<T>;

// A list of Refs. Prefer it to `std::vector<Ref<T>>`: all element types share one vector instantiation.
template <class T>
class Refs {
public:
    class Iterator {
    public:
        using value_type = Ref<T>;
        using difference_type = std::ptrdiff_t;
        Iterator() = default;
        explicit Iterator(const RefBase* at)
            : m_At(at) {}
        Ref<T> operator*() const { return Typed(*m_At); }
        Iterator& operator++() {
            ++m_At;
            return *this;
        }
        Iterator operator++(int) { return Iterator(m_At++); }
        bool operator==(const Iterator&) const = default;

    private:
        const RefBase* m_At = nullptr;
    };

    Refs() = default;
    Refs(std::initializer_list<Ref<T>> items)
        : m_Items(items.begin(), items.end()) {}

    Ref<T> operator[](size_t index) const { return Typed(m_Items[index]); }
    Iterator begin() const { return Iterator(m_Items.data()); }
    Iterator end() const { return Iterator(m_Items.data() + m_Items.size()); }
    size_t size() const { return m_Items.size(); }
    bool empty() const { return m_Items.empty(); }

    void push_back(Ref<T> item) { m_Items.push_back(item); }
    void Set(size_t index, Ref<T> item) { m_Items[index] = item; }
    void erase(size_t index) { m_Items.erase(m_Items.begin() + static_cast<std::ptrdiff_t>(index)); }
    void clear() { m_Items.clear(); }
    // Removes the first reference to `item`. Returns whether there was one.
    bool Remove(const T* item);
    bool Contains(const T* item) const;
    void RemoveDead() {
        std::erase_if(m_Items, [](const RefBase& item) { return !item.Alive(); });
    }

    std::vector<RefBase>& Untyped() { return m_Items; }

private:
    static Ref<T> Typed(const RefBase& base) {
        Ref<T> typed;
        static_cast<RefBase&>(typed) = base;
        return typed;
    }
    std::vector<RefBase> m_Items;
};

template <class T>
bool Refs<T>::Remove(const T* item) {
    for (size_t i = 0; i < m_Items.size(); i++)
        if (m_Items[i].Alive() && m_Items[i].m_Ptr == item) {
            erase(i);
            return true;
        }
    return false;
}

template <class T>
bool Refs<T>::Contains(const T* item) const {
    for (const RefBase& own : m_Items)
        if (own.Alive() && own.m_Ptr == item) return true;
    return false;
}

} // namespace engine
