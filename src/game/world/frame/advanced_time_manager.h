#pragma once

#include "library/core/instance_scene_behaviour.h"

namespace game {

// Counts drawn frames and physics steps, and tells how far the moment that is drawn lies between two physics steps.
class AdvancedTimeManager final : public InstanceSceneBehaviour<AdvancedTimeManager> {
public:
    static constexpr int Order = -100; // others read it in the same frame

    void PhysicsStep() override { m_FixedFrame++; }
    void FrameStep() override;

    int32_t GetFrame() const { return m_Frame; }
    int32_t GetFixedFrame() const { return m_FixedFrame; }
    // The weights of the last physics state but one and of the last one; together 1.
    float GetPrevMulator() const { return m_Prev; }
    float GetCurMulator() const { return m_Cur; }

private:
    int32_t m_Frame = 0, m_FixedFrame = 0;
    float m_Prev = 0, m_Cur = 0;
};

} // namespace game
