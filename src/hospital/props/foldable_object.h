#pragma once

#include "game/world/objects/behaviour_model_base.h"
#include "game/world/placement/resting_look_placement_model.h"
#include "library/core/show_only.h"

namespace hospital {

// An object with a folded and an unfolded look, such as the blanket.
class SimpleFoldableObject : public InteractableObject {
public:
    void SetFoldered(bool folded) { ShowOnly(m_FoldedTransforms, folded ? 0 : 1); }
    void Fields(FieldList&) override;

private:
    Refs<SceneObject> m_FoldedTransforms; // folded, unfolded
};

// Keeps its object folded while it lies on the ground or a surface, and unfolded otherwise.
class SimpleFoldableBehaviourModel final : public StandardDynamicBehaviourModel {
public:
    SimpleFoldableBehaviourModel();
    SimpleFoldableObject* GetObject() const { return m_Object.Get(); }
    void SetResting(bool resting) const;
    void Fields(FieldList&) override;

private:
    Ref<SimpleFoldableObject> m_Object;
};

using SimpleFoldableIdlePlacementModel = RestingLookPlacementModel<SimpleFoldableBehaviourModel>;

} // namespace hospital
