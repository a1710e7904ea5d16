#pragma once

#include "library/core/instance_scene_behaviour.h"

namespace game {

// Counts rendered frames and physics steps, and computes where the rendered moment lies between two physics steps.
class AdvancedTimeManager final : public InstanceSceneBehaviour<AdvancedTimeManager> {
public:
    static constexpr int Order = -100; // others read it in the same frame

    void PhysicsStep() override { m_FixedFrame++; }
    void FrameStep() override;

    int32_t GetFrame() const { return m_Frame; }
    // Returns 0 outside a world.
    static int32_t Frame() { return Instance ? Instance->GetFrame() : 0; }
    int32_t GetFixedFrame() const { return m_FixedFrame; }
    // Return the weights of the previous and the latest physics state; they add up to 1.
    float GetPrevMulator() const { return m_Prev; }
    float GetCurMulator() const { return m_Cur; }

private:
    int32_t m_Frame = 0, m_FixedFrame = 0;
    float m_Prev = 0, m_Cur = 0;
};

} // namespace game
