/*
 * Runs ropes by Verlet integration: a physics step advances the atoms, then passes over the
 * constraints several times, and each frame places the hosts from the results. The first frame
 * collects the atoms and constraints, loads the default pose and then has the constraints measure
 * it. m_Update gates both kinds of step; it goes out when a rope with standby has come to rest,
 * and a pressed controller, WakeUp or a moving dynamic host sets it again. Saved states hold one
 * entry for each component that has something to save.
 */
#include "game/abilities/ropes/verlet_system.h"

#include "engine/basics/time.h"
#include "engine/data/document.h"
#include "engine/objects/operations.h"
#include "game/abilities/ropes/verlet_atom.h"
#include "game/abilities/ropes/verlet_constrains.h"
#include "game/world/objects/object_base.h"
#include "library/core/log.h"

namespace game {

namespace {

constexpr float StandByCheckSeconds = 0.5f;
constexpr float StandByTreshold = 0.0002f; // the atoms' mean speed, in units per physics step

struct VerletSaveData {
    std::vector<VerletSaveEntity> Data;
    RECORD(NoBase, Data)
};

} // namespace

FIELDS(VerletSystem, InteractableObject, m_Gravity, m_Iterations, m_Compensation, m_DefaultState, m_UseStandBy)
OPERATIONS(VerletSystem, InteractableObject, SaveDefaultState)
FIELDS(DynamicVerletSystem, VerletSystem, m_Active)

void VerletSystem::FirstFrameStep() {
    CollectAtoms();
    m_Constrain.clear();
    RunChilds<VerletConstrain>([this](VerletConstrain& constrain) { m_Constrain.push_back(&constrain); });
    Initialization();
}

void VerletSystem::CollectAtoms() {
    m_Atoms.clear();
    RunChilds<VerletAtom>([this](VerletAtom& atom) { m_Atoms.push_back(&atom); });
}

void VerletSystem::Initialization() {
    // Must precede PostLoad, or the rest lengths would be those of the authored pose, and the rope
    // would pull itself out of its default one.
    Load(m_DefaultState);
    ObjectBase* root = GetParentObject();
    for (Ref<VerletConstrain> constrain : m_Constrain) constrain->PostLoad(root ? root->Host() : Host());
    m_Update = !m_UseStandBy;
    m_Controller.Clear();
    m_StandByCheckTime = 0;
}

void VerletSystem::PhysicsStep() {
    if (!m_Update) return;
    // The loops of this step use the atoms without a null check, so destroyed ones must go first.
    m_Atoms.RemoveDead();
    for (Ref<VerletAtom> atom : m_Atoms) atom->FixedProcess(m_Gravity.XY());
    Satisfy();
    // One infinite or NaN position would spread along the rope and never go away.
    auto isLost = [](const Ref<VerletAtom>& atom) { return !std::isfinite(atom->Position.SquaredLength()); };
    if (std::ranges::any_of(m_Atoms, isLost)) ResetAtoms();
    if (m_UseStandBy) SleepIfAtRest();
}

void VerletSystem::Satisfy() {
    // Each constraint may undo part of what its neighbours did. Repeating the passes spreads the
    // corrections along the rope, so more iterations make it stiffer and cost more.
    for (int32_t pass = 0; pass < m_Iterations; pass++)
        for (Ref<VerletConstrain> constrain : m_Constrain)
            if (constrain) constrain->Satisfy();
}

// Tests for rest every half second and carries the excess time over to the next test. The sum of
// the speeds is compared with the threshold times the number of atoms: 10 atoms must stay below
// 0.002 together. A single fast atom can thus keep a long rope awake. With no atoms, 0 isn't below
// 0 and the system stays awake.
void VerletSystem::SleepIfAtRest() {
    m_StandByCheckTime += Time::PhysicsDelta;
    if (m_StandByCheckTime < StandByCheckSeconds) return;
    m_StandByCheckTime = std::fmod(m_StandByCheckTime, StandByCheckSeconds);
    if (!m_Controller.Empty()) return;
    float speeds = 0;
    for (Ref<VerletAtom> atom : m_Atoms) speeds += atom->Velocity.Length();
    if (speeds < StandByTreshold * static_cast<float>(m_Atoms.size())) m_Update = false;
}

void VerletSystem::FrameStep() {
    if (!m_Update) return;
    for (Ref<VerletAtom> atom : m_Atoms)
        if (atom) atom->Process();
}

void VerletSystem::ResetAtoms() {
    // A caller may come before the first frame, when nothing has been collected yet.
    if (m_Atoms.empty()) CollectAtoms();
    for (Ref<VerletAtom> atom : m_Atoms)
        if (atom) atom->ResetMotionWithTransform();
}

void VerletSystem::RegisterControllerNotStandBy(bool pressed, int32_t hash) {
    if (!m_UseStandBy) return;
    if (pressed) {
        WakeUp();
        m_Controller.Add(hash);
    } else {
        m_Controller.Remove(hash);
    }
}

// Restarting the timer gives the rope a full half second before the next test, so a push has time
// to show as speed.
void VerletSystem::WakeUp() {
    m_Update = true;
    m_StandByCheckTime = 0;
}

std::string VerletSystem::Save() {
    VerletSaveData saved;
    RunChilds<VerletObject>([&saved](VerletObject& object) {
        std::string state = object.Save();
        if (!state.empty()) object.BaseSave(saved.Data.emplace_back(), std::move(state));
    });
    return ToDocument(saved);
}

void VerletSystem::Load(const std::string& state) {
    if (state.empty()) return;
    try {
        for (const VerletSaveEntity& entity : FromDocument<VerletSaveData>(state).Data) {
            SceneObject* host = Host().Find(entity.Path);
            if (!host) continue;
            std::vector<VerletObject*> objects = host->All<VerletObject>(In::Object);
            // A negative index turns into a huge unsigned one, so the single comparison below
            // rejects it as well.
            auto index = static_cast<size_t>(entity.SequenceIndex);
            if (index < objects.size()) objects[index]->Load(entity.State);
        }
    } catch (const FormatError& error) {
        Log::Debug("Unreadable rope state on " + Host().Path() + ": " + error.what());
    }
}

void DynamicVerletSystem::PhysicsStep() {
    if (m_Active) VerletSystem::PhysicsStep();
}

// Shifts both positions of an atom by the same amount, so being carried adds no speed. If the host
// moves by 4 with m_Compensation 0.25, a free atom moves by 1 and lags by 3, while a pinned one
// moves the full 4.
void DynamicVerletSystem::FrameStep() {
    Vector2 position = Host().Position().XY(), moved = position - m_Position;
    if (moved.SquaredLength() > 0) {
        for (Ref<VerletAtom> atom : m_Atoms) {
            if (!atom) continue;
            Vector2 carried = m_Active && !atom->Stable ? moved * m_Compensation : moved;
            atom->Position += carried;
            atom->PrevPosition += carried;
        }
        // Movement wakes a sleeping rope, since its atoms are now out of place. An inactive one
        // stays off.
        m_Update = m_Active;
        m_Position = position;
    }
    if (m_Active) VerletSystem::FrameStep();
}

// Initialization calls this even with an empty state, so the host's movement is counted from here
// on and an earlier move isn't applied to the atoms a second time.
void DynamicVerletSystem::Load(const std::string& state) {
    VerletSystem::Load(state);
    m_Position = Host().Position().XY();
}

// Acts further only on a change from inactive to active. m_Active is already set by then, which
// both steps below need; they bring the rope up to date at once instead of in the next frame.
void DynamicVerletSystem::SetActivity(bool active) {
    if (std::exchange(m_Active, active) == active || !active) return;
    m_Update = true;
    FrameStep();
    PhysicsStep();
}

COMPONENTS(StaticVerletSystem, DynamicVerletSystem)

} // namespace game
