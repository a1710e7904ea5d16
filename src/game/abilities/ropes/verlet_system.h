#pragma once

#include "engine/basics/ordered.h"
#include "game/world/objects/interactable_object.h"

namespace game {

class VerletAtom;
class VerletConstrain;

// Simulates a rope: the VerletAtoms below its host, joined by the VerletConstrains there. Both are collected in the
// first frame and may be reparented afterwards. A rope isn't saved with the world: it starts from its default state.
class VerletSystem : public InteractableObject {
public:
    Vector3 m_Gravity; // the displacement added in each physics step; z is unused
    int32_t m_Iterations = 6;
    float m_Compensation = 0;   // the share of a DynamicVerletSystem's own movement that its free atoms follow
    std::string m_DefaultState; // a result of Save(), or "" for the authored pose
    bool m_UseStandBy = false;  // starts asleep, and falls asleep again when it has come to rest

    void FirstFrameStep() override;
    void PhysicsStep() override;
    virtual void Satisfy();
    void FrameStep() override;
    // Applies a result of Save(). Skips entries that match no component, and keeps the pose if `state` is unreadable.
    virtual void Load(const std::string& state);
    virtual void Initialization();

    // Stops every atom where it is drawn.
    void ResetAtoms();
    std::string Save();
    std::string SaveDefaultState() { return m_DefaultState = Save(); } // `call` shows it, for the template
    // Keeps the system awake while the controller with this hash code is pressed.
    void RegisterControllerNotStandBy(bool pressed, int32_t hash);
    void WakeUp();
    void SetGravity(Vector3 g) { m_Gravity = g; }
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;

protected:
    Refs<VerletAtom> m_Atoms;
    bool m_Update = false; // awake

private:
    void CollectAtoms();
    void SleepIfAtRest();

    Refs<VerletConstrain> m_Constrain;
    OrderedSet<int32_t> m_Controller; // the hash codes of the pressed controllers
    float m_StandByCheckTime = 0;     // seconds since the last test for rest
};

// For ropes on fixed objects: its atoms stay behind if its host moves.
class StaticVerletSystem final : public VerletSystem {};

// Carries its atoms along when its host moves. With m_Compensation below 1 the free ones lag, so the rope swings.
class DynamicVerletSystem final : public VerletSystem {
public:
    void EnableStep() override { m_Position = Host().Position().XY(); }
    void PhysicsStep() override;
    void FrameStep() override;
    void Load(const std::string& state) override;
    // Freezes the rope, or thaws it. While it is inactive, its atoms follow the host rigidly.
    void SetActivity(bool active);
    void Fields(FieldList&) override;

private:
    bool m_Active = true;
    Vector2 m_Position; // the host's world position in the last frame
};

} // namespace game
