#pragma once

#include "game/world/depth/position_base.h"
#include "library/core/motion/tween_adaptive.h"

namespace game {

// Tweens an object's game position.
class PositionWithPositionBaseTA final : public TweenAdaptiveEntity<PositionWithPositionBaseTA> {
public:
    PositionWithPositionBaseTA& Set(Vector3 position, float time, Ref<PositionBase> b);
    PositionWithPositionBaseTA& DontUseAdaptivity() { return *this; }
    // Sets the acceleration: the tween's clock speeds up by this much each second.
    PositionWithPositionBaseTA& PositionVelocity(float v) {
        m_ToPositionVel = v;
        return *this;
    }
    void Reset() override;

protected:
    bool Move(float delta) override;

private:
    float m_ToPositionMul = 1, m_ToPositionVel = 0;
    Ref<PositionBase> m_PositionBase;
};

} // namespace game
