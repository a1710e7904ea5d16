#pragma once

#include "engine/basics/event.h"

#include <cstdint>

namespace game {

// A number that others follow. Who begins to hears it as it is now.
class ObservedCount {
public:
    int32_t Get() const { return m_Value; }
    // Tells only a change.
    void Set(int32_t value) {
        if (value != m_Value) SetAndTell(value);
    }
    // Tells in any case.
    void SetAndTell(int32_t value) {
        m_Value = value;
        m_Changed(value);
    }
    void Follow(engine::Action<int32_t> action) {
        m_Changed += action;
        action(m_Value);
    }
    void Leave(const engine::Action<int32_t>& action) { m_Changed -= action; }

private:
    int32_t m_Value = 0;
    engine::Event<int32_t> m_Changed;
};

} // namespace game
