#pragma once

#include "library/core/advanced_scene_behaviour.h"

namespace engine {
class ClipPlayer;
class ClipState;
} // namespace engine

namespace library {

// Drives a `ClipPlayer` and disables it while the pose doesn't change, so that idle objects cost nothing.
class OptiAnimationBase : public AdvancedSceneBehaviour {
public:
    Ref<ClipPlayer> m_Animation;
    void Fields(FieldList& list) override;

protected:
    // Returns the state of the default clip. Throws if there is no default clip.
    ClipState& State() const;
    // Immediately applies the default clip's pose at that time, and disables the `ClipPlayer`.
    void ShowAt(float seconds);
};

} // namespace library
