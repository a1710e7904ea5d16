#pragma once

#include "game/abilities/ropes/verlet_object.h"
#include "game/world/objects/interactable_object.h"

namespace engine {
class GroundCollider;
}

namespace game {

class VerletAtom;
class VerletSystem;

// A handle: while it is pressed, it pins one atom and pulls it towards the handle's host.
class VerletController : public VerletObject {
public:
    Ref<VerletAtom> m_A;
    Ref<VerletSystem> m_System;

    VerletAtom* GetAtom() const;
    void SetPressed(bool pressed);
    void FrameStep() override;
    std::string Save() override;
    void Load(const std::string& state) override;
    void Fields(FieldList&) override;

private:
    bool m_Position = false; // pressed
};

// Behaves like VerletController: its fields are stored, not used.
class PolygonLimitedVerletController final : public VerletController {
public:
    void Fields(FieldList&) override;

private:
    Ref<GroundCollider> m_Polygon;
    float m_Mul = 0.5f, m_Lim = 0.7f;
};

// Presses a controller while its object is held. The object first jumps onto the controller's atom.
class VerletInteractableObject final : public InteractableObject {
public:
    void ActionDown(Vector3 mousePosition, int index) override;
    void ActionUp(Vector3 mousePosition) override;
    void Fields(FieldList&) override;

private:
    Ref<VerletController> m_Controller;
};

// Presses several controllers while its object is held.
class MultipleVerletInteractableObject final : public InteractableObject {
public:
    void ActionDown(Vector3 mousePosition, int index) override;
    void ActionUp(Vector3 mousePosition) override;
    void Fields(FieldList&) override;

private:
    Refs<VerletController> m_Controller;
};

} // namespace game
