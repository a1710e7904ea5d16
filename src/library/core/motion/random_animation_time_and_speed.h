#pragma once

#include "engine/maths/vectors.h"
#include "engine/objects/component.h"
#include "layers.h"

#include <string>

namespace engine {
class ClipPlayer;
}

namespace library {

// Randomizes a clip's speed and start time whenever it is enabled, so that copies don't move in step.
class RandomAnimationTimeAndSpeed : public Component {
public:
    std::string m_AnimationName;
    Ref<ClipPlayer> m_Animation;
    Vector2 m_RandomSpeed{1, 1};  // min, max
    Vector2 m_RandomOffset{0, 1}; // min, max, as a fraction of the clip

    void EnableStep() override;
    void Fields(FieldList& list) override;
};

} // namespace library
