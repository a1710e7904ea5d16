#pragma once

#include "engine/basics/event.h"
#include "engine/interface/pointer.h"
#include "engine/objects/component.h"

namespace engine {

// Forwards its element's press events to subscribers.
class PressTrigger final : public Component, public TakesPress {
public:
    Event<const Pointer&> m_Down, m_Up;

    void OnDown(const Pointer& pointer) override { m_Down(pointer); }
    void OnUp(const Pointer& pointer) override { m_Up(pointer); }
};

} // namespace engine
