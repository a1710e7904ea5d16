#pragma once

#include "engine/objects/component.h"
#include "layers.h"

namespace game {

// Rotates its host like a wheel, by the distance that it moves sideways.
class RollingWheel final : public Component {
public:
    void FirstFrameStep() override;
    void LateFrameStep() override;
    void Fields(FieldList&) override;

private:
    float m_Radius = 0.2f;
    float m_LastX = 0;
};

} // namespace game
