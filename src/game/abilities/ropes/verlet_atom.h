#pragma once

#include "game/abilities/ropes/verlet_object.h"

namespace game {

// A point mass of a VerletSystem. It moves its host.
class VerletAtom final : public VerletObject {
public:
    bool Stable = false;               // pinned: gravity and distance constraints don't move it
    bool TransformPositioning = false; // while pinned, follows its host: an anchor on a moving parent
    bool Controllable = false;         // while pinned, still yields to constraints with m_AcceptControllable
    float m_Inertion = 0.95f;          // the share of one step's displacement that carries into the next
    Vector2 Position, PrevPosition;    // in world space, after the last physics step and the one before
    Vector2 Velocity;                  // units per physics step
    Vector3 SavePosition;              // local; its z is the depth that the host keeps

    // Pins the atom for a controller, or frees it, whether or not it was pinned before.
    void SetHeld(bool held) { Stable = m_IsHeld = held; }

    void FirstFrameStep() override;
    std::string Save() override;
    void Load(const std::string& state) override;
    // Integrates one physics step. `gravity` is a displacement per step.
    void FixedProcess(Vector2 gravity);
    // Places the host between the last two physics states.
    void Process();
    // Stops the atom at Position, and moves the host there.
    void ResetVelocity();
    // Stops the atom where its host is.
    void ResetMotionWithTransform();
    void Fields(FieldList&) override;

private:
    void Show(Vector2 point);

    bool m_IsHeld = false;
};

} // namespace game
