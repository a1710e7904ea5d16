#pragma once

#include "game/world/objects/interactable_object.h"
#include "game/world/objects/save_hooks.h"

namespace engine {
class Animator;
}

namespace game {

class CharacterAnimatorBase;

// Stops a character's Animator while nobody can see it. After creation or a load it first fast-forwards for a few
// frames, so that the pose has settled and no two characters move in step.
class OptiCharacterAnimator final : public InteractableObject, public IPostLoad {
public:
    void EnableByVusuality(bool e);
    // After false, the animator still runs for a moment, so that it doesn't freeze in a blend.
    void EnableBySelector(bool e);
    // Returns true if `part` belongs to a character that is fast-forwarding. Its animation events must be ignored.
    static bool IsFastForwarding(const Component& part);

    void PostLoad() override;
    void FirstFrameStep() override;
    void EnableStep() override;
    void DisableStep() override;
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;

private:
    void Refresh();
    Routine CountDown();

    Ref<CharacterAnimatorBase> m_CAnimator;
    Ref<Animator> m_Animator;
    bool m_EnabledByVisual = false, m_EnabledBySelector = true, m_EnabledByEnaDis = true;
    int32_t m_Precount = 0; // frames for which the animator must still run
    bool m_FastForwarding = false;
    bool m_Settled = true; // false from the start of a fast-forward until it has run to its end
};

// Reports the visibility of the renderer on its object to an OptiCharacterAnimator.
class OptiCharacterAnimationPass final : public Component {
public:
    void BecameVisibleStep() override { Report(true); }
    void BecameInvisibleStep() override { Report(false); }
    void Fields(FieldList&) override;

private:
    void Report(bool visible);
    Ref<OptiCharacterAnimator> m_Animator;
};

} // namespace game
