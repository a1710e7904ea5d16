#include "game/physics/physics_buttons.h"

namespace game {

void PhysicsButtons::RefreshButtons() {
    m_Buttons.RemoveDead();
    for (Ref<PhysicsBody> button : m_Buttons) button->Refresh();
}

} // namespace game
