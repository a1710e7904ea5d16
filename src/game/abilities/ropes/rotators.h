#pragma once

#include "engine/objects/component.h"
#include "layers.h"

namespace game {

// Turns its host so that the host's up points from m_Center towards m_Direction.
class RotationFromTransforms final : public Component {
public:
    static constexpr int Order = 1; // after the ropes have placed their atoms

    Ref<SceneObject> m_Center, m_Direction;

    void FrameStep() override;
    void Fields(FieldList&) override;
};

// Turns its host, at a limited speed, so that the host's down points from m_From towards m_To: something that hangs.
class TwoTransformsRotator final : public Component {
public:
    Ref<SceneObject> m_From, m_To;
    float m_Effection = 1;            // the share of the angle that it takes, 0 to 1
    float m_AngleSpeed = 0;           // degrees per second
    bool m_YFlip = false;             // turns the other way, for a mirrored host
    bool m_NeedUpdatePosition = true; // also moves the host to m_From,
    bool m_UseToPosition = false;     // or to m_To

    void LateFrameStep() override;
    void Fields(FieldList&) override;
};

} // namespace game
