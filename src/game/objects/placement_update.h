#pragma once

#include "engine/basics/event.h"
#include "engine/objects/component.h"
#include "layers.h"

namespace game {

// Hands the steps of a frame on to a placement model while that needs them.
class PlacementUpdate final : public Component {
public:
    void Set(Action<> fu, Action<> u, Action<> lu) { m_FU = fu, m_U = u, m_LU = lu; }
    void PhysicsStep() override { Call(m_FU); }
    void FrameStep() override { Call(m_U); }
    void LateFrameStep() override { Call(m_LU); }

private:
    static void Call(const Action<>& action) {
        if (auto now = action) now();
    }
    Action<> m_FU, m_U, m_LU;
};

} // namespace game
