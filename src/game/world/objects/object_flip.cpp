#include "game/world/objects/object_flip.h"

#include "engine/objects/component_class.h"

#include <cmath>

namespace game {

FIELDS(ObjectFlip, ObjectDragger, m_CharacterSnapperHolderTransform, m_Model, m_Invert)

void ObjectFlip::ActionDown(Vector3 mousePosition, int index) {
    m_LastPosition = Host().Position().XY();
    ObjectDragger::ActionDown(mousePosition, index);
}

void ObjectFlip::ActionStay(Vector3) {
    Vector2 position = Host().Position().XY();
    float dx = (position.x - m_LastPosition.x) * 4;
    m_LastPosition = position;
    SetFlip(m_Flip ? dx >= -m_DirrectionChangeThreshold : dx > m_DirrectionChangeThreshold);
}

void ObjectFlip::SetFlip(bool flip) {
    if (flip == m_Flip) return;
    m_Flip = flip;
    float side = flip != m_Invert ? -1.0f : 1.0f;
    for (const Ref<SceneObject>& mirrored : {m_Model, m_CharacterSnapperHolderTransform}) {
        if (!mirrored) continue;
        Vector3 scale = mirrored->LocalScale();
        mirrored->SetLocalScale({side * std::abs(scale.x), scale.y, scale.z});
    }
}

StatePtr ObjectFlip::GetState() { return std::make_shared<BoolMicroSaveData>(m_Flip); }

bool ObjectFlip::ApplyState(const StateMicroSaveData& data) {
    auto* state = dynamic_cast<const BoolMicroSaveData*>(&data);
    if (!state) return false;
    SetFlip(!state->ValueB); // forces the flip to be applied
    SetFlip(state->ValueB);
    return true;
}

COMPONENTS(ObjectFlip)

} // namespace game
