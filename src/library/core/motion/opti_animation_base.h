#pragma once

#include "library/core/advanced_scene_behaviour.h"

namespace engine {
class ClipPlayer;
class ClipState;
} // namespace engine

namespace library {

// Drives a clip player that is switched off as long as its pose stays, so that what rests costs nothing.
class OptiAnimationBase : public AdvancedSceneBehaviour {
public:
    Ref<ClipPlayer> m_Animation;
    void Fields(FieldList& list) override;

protected:
    // Of the player's default clip; throws when it has none.
    ClipState& State() const;
    // Poses the objects at once as they are at that time of the default clip, and lets the player sleep.
    void ShowAt(float seconds);
};

} // namespace library
