#pragma once

#include "engine/basics/event.h"
#include "engine/objects/component.h"
#include "layers.h"

namespace game {

// Forwards the frame's steps to a placement model while its processing is on.
class PlacementUpdate final : public Component {
public:
    void Set(Action<> fu, Action<> u, Action<> lu) { m_FU = fu, m_U = u, m_LU = lu; }
    void PhysicsStep() override {
        if (m_FU) m_FU();
    }
    void FrameStep() override {
        if (m_U) m_U();
    }
    void LateFrameStep() override {
        if (m_LU) m_LU();
    }

private:
    Action<> m_FU, m_U, m_LU;
};

} // namespace game
