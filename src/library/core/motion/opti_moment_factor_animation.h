#pragma once

#include "library/core/motion/opti_animation_base.h"

namespace library {

// Shows one moment of a clip: the level of a liquid, the hand of a gauge.
class OptiMomentFactorAnimation : public OptiAnimationBase {
public:
    float m_F = 0;              // position in the clip, usually 0 to 1
    float m_LengthMul = 0.999f; // the fraction of the clip that m_F = 1 maps to

    void SetF(float f);
    float GetF() const { return m_F; }

    void EnableStep() override { SetF(m_F); }
    void Fields(FieldList& list) override;
};

} // namespace library
