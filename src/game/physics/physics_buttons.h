#pragma once

#include "game/physics/physics_body.h"
#include "library/core/instance_scene_behaviour.h"

namespace game {

// The touch shapes of the buttons that stay on the screen while the camera moves.
class PhysicsButtons final : public InstanceSceneBehaviour<PhysicsButtons> {
public:
    void AddButton(PhysicsBody& body) {
        if (!m_Buttons.Contains(&body)) m_Buttons.push_back(&body);
    }
    void RemoveButton(PhysicsBody& body) { m_Buttons.Remove(&body); }
    void RefreshButtons();

private:
    Refs<PhysicsBody> m_Buttons;
};

} // namespace game
