#include "hospital/props/foldable_object.h"

#include "engine/objects/component_class.h"

namespace hospital {

FIELDS(SimpleFoldableObject, InteractableObject, m_FoldedTransforms)
FIELDS(SimpleFoldableBehaviourModel, StandardDynamicBehaviourModel, m_Object)

SimpleFoldableBehaviourModel::SimpleFoldableBehaviourModel() {
    Add("IdleGround", Creates<SimpleFoldableIdlePlacementModel>());
}

void SimpleFoldableBehaviourModel::SetResting(bool resting) const {
    if (m_Object) m_Object->SetFoldered(resting);
}

COMPONENTS(SimpleFoldableObject, SimpleFoldableBehaviourModel)

} // namespace hospital
