#pragma once

#include "engine/objects/component.h"
#include "engine/objects/scene_object.h"
#include "layers.h"

namespace hospital {

// Turns one puff of a cloud at a random speed, so that the cloud's outline billows.
class FaderCloud final : public Component {
public:
    void FirstFrameStep() override;
    void FrameStep() override;

private:
    Vector3 m_Rotation; // local angles, in degrees
    float m_Mul = 0;    // degrees in a second
};

} // namespace hospital
