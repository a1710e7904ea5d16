#pragma once

#include "engine/basics/ref.h"

#include <coroutine>

namespace engine {

// Owns a suspended coroutine, and destroys it if it is never resumed. One that belongs to an object is destroyed with
// that object.
class Suspended {
public:
    // A null `owner` means that the coroutine belongs to no object.
    Suspended(std::coroutine_handle<> frame, const Ref<Object>& owner);
    Suspended(Suspended&& other) noexcept;
    Suspended& operator=(Suspended&&) = delete;
    ~Suspended();

    void Resume();
    // Returns true if its owner has been destroyed: it will never resume.
    bool IsStale() const { return m_Owner.WasDestroyed(); }

    // Destroys the suspended coroutines that belong to the object, oldest first.
    static void DestroyAll(Object& owner);

private:
    std::coroutine_handle<> Take();

    std::coroutine_handle<> m_Frame;
    Ref<Object> m_Owner;
    Suspended* m_Next = nullptr;   // in the owner's list, newest first
    Suspended** m_Place = nullptr; // the pointer in that list that leads here
};

} // namespace engine
