#include "game/abilities/actions/clip_on_down.h"

#include "engine/objects/component_class.h"

namespace game {

FIELDS(ClipOnDown, InteractableObject, m_Animation)

void ClipOnDown::ActionDown(Vector3 mousePosition, int index) {
    InteractableObject::ActionDown(mousePosition, index);
    AnswerOnce();
}

void ClipOnDown::Answer() {
    m_Animation->Stop(); // a quick second touch restarts the clip
    m_Animation->Play();
}

COMPONENTS(ClipOnDown)

} // namespace game
