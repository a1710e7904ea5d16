#pragma once

#include "game/world/physics/physics_shapes.h"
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
    Refs<PhysicsBody> m_Buttons; // some may be destroyed
};

// Button shapes that add themselves to `PhysicsButtons`.
class PhysicsButton final : public PhysicsSingleCircle {
public:
    void CreationStep() override;
    void FirstFrameStep() override;
    void Refresh() override;

private:
    float m_InitialScale = 1, m_InitialRadius = 0.5f;
};

class PhysicsButtonCapsule final : public PhysicsCapsule {
public:
    void FirstFrameStep() override;
};

class PhysicsButtonCollider final : public PhysicsPolygon {
public:
    void EnableStep() override;
    void DisableStep() override;
};

} // namespace game
