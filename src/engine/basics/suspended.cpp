/*
 * Links each suspended coroutine into a list that starts in its owner object, so that all of them
 * can be destroyed with it. Taking the handle out also unlinks the entry, so a frame is resumed or
 * destroyed at most once.
 */
#include "engine/basics/suspended.h"

#include <utility>
#include <vector>

namespace engine {

Suspended::Suspended(std::coroutine_handle<> frame, const Ref<Object>& owner)
    : m_Frame(frame)
    , m_Owner(owner) {
    if (!m_Owner) return;
    m_Place = &m_Owner->m_Suspended;
    m_Next = std::exchange(*m_Place, this);
    if (m_Next) m_Next->m_Place = &m_Next;
}

Suspended::Suspended(Suspended&& other) noexcept
    : m_Frame(std::exchange(other.m_Frame, {}))
    , m_Owner(other.m_Owner)
    , m_Next(std::exchange(other.m_Next, nullptr))
    , m_Place(std::exchange(other.m_Place, nullptr)) {
    // The neighbours still point to the moved-from entry, so both are turned to this one.
    if (m_Place) *m_Place = this;
    if (m_Next) m_Next->m_Place = &m_Next;
}

Suspended::~Suspended() {
    if (auto frame = Take()) frame.destroy();
}

void Suspended::Resume() {
    // Take empties m_Frame first, so resuming again does nothing.
    if (m_Frame && !IsStale()) Take().resume();
}

// Takes the coroutine out, and leaves the owner's list.
std::coroutine_handle<> Suspended::Take() {
    if (m_Place) *m_Place = m_Next;
    if (m_Next) m_Next->m_Place = m_Place;
    m_Next = nullptr;
    m_Place = nullptr;
    return std::exchange(m_Frame, {});
}

void Suspended::DestroyAll(Object& owner) {
    std::vector<std::coroutine_handle<>> frames; // all taken first, or one that awaits another would resume
    while (owner.m_Suspended) frames.push_back(owner.m_Suspended->Take());
    for (size_t i = frames.size(); i-- > 0;) frames[i].destroy();
}

} // namespace engine
