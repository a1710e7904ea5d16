/*
 * Enforces the geometry of a rope by shifting atom positions directly, without touching their
 * previous positions. CreationStep and PostLoad look up the atoms on the given hosts and measure
 * rest lengths where a rule needs them; Satisfy then corrects part of the current error. One
 * correction disturbs the neighbouring ones, so the system calls Satisfy in several passes per
 * physics step. A constraint that lacks an atom does nothing.
 */
#include "game/abilities/ropes/verlet_constrains.h"

#include "game/abilities/ropes/verlet_atom.h"

namespace game {

namespace {

constexpr float ToleranceUnits = 0.001f; // smaller errors aren't corrected
constexpr float CoincidentUnits = 1e-6f; // atoms this close have no direction to be pushed apart in

VerletAtom* AtomOn(const Ref<SceneObject>& host) { return host ? host->Get<VerletAtom>() : nullptr; }

} // namespace

FIELDS(VerletDistanceConstrain, VerletConstrain, m_Tensile, m_TA, m_TB, m_AcceptControllable, m_DistanceMul)
FIELDS(VerletMinMaxDistanceConstrain, VerletDistanceConstrain, m_Min, m_Max)
FIELDS(VerletInBetweanTwoAtomsConstrain, VerletConstrain, m_Tensile, m_Atom, m_TA, m_TB, m_Proc)

void VerletDistanceConstrain::CreationStep() {
    m_A = AtomOn(m_TA);
    m_B = AtomOn(m_TB);
    if (m_A && m_B) m_Distance = Distance(m_TA->Position().XY(), m_TB->Position().XY());
}

// Replaces the length from CreationStep, because loading the default state may have moved the
// atoms since. The hosts are looked up again too.
void VerletDistanceConstrain::PostLoad(const SceneObject& root) {
    m_A = AtomOn(m_TA);
    m_B = AtomOn(m_TB);
    if (m_A && m_B)
        m_Distance = Distance(root.LocalPoint(m_TA->Position()).XY(), root.LocalPoint(m_TB->Position()).XY());
}

// With a rest length of 10, atoms 12 apart and m_Tensile 0.5, the error is 2 and the correction 1
// unit long: two free atoms each move by 1 and end 10 apart. If one of them can't move, 11 remain,
// and each further pass halves the error. A negative error turns the correction round and pushes
// the atoms apart.
void VerletDistanceConstrain::Satisfy() {
    if (!m_A || !m_B) return;
    VerletAtom &a = *m_A, &b = *m_B;
    Vector2 apart = a.Position - b.Position;
    float length = apart.Length(), error = length - m_Distance * m_DistanceMul;
    // The first test also guards the division by length below.
    if (length < CoincidentUnits || std::abs(error) <= ToleranceUnits) return;
    Vector2 correction = apart * (error * m_Tensile / length);
    if (CanMove(a)) a.Position -= correction;
    if (CanMove(b)) b.Position += correction;
}

bool VerletDistanceConstrain::CanMove(const VerletAtom& atom) const {
    return !atom.Stable || (atom.Controllable && m_AcceptControllable);
}

// Corrects towards the nearer limit and ignores the rest length. With a range of 2 to 5 and
// m_Tensile 0.5, atoms 6 apart each move 0.5 inwards and end at 5, while atoms 1 apart are pushed
// out to 2.
void VerletMinMaxDistanceConstrain::Satisfy() {
    if (!m_A || !m_B) return;
    Vector2 apart = m_A->Position - m_B->Position;
    float length = apart.Length();
    if (length < CoincidentUnits || (length >= m_Min && length <= m_Max)) return;
    float limit = length < m_Min ? m_Min : m_Max;
    Vector2 correction = apart * ((length - limit) * m_Tensile / length);
    m_A->Position -= correction;
    m_B->Position += correction;
}

void VerletInBetweanTwoAtomsConstrain::CreationStep() {
    m_A = AtomOn(m_TA);
    m_B = AtomOn(m_TB);
}

// Both ends take the same shift, so the whole line moves by it, whatever m_Proc is. At m_Tensile 1
// the atom and the line each cover half of the error and meet in one pass.
void VerletInBetweanTwoAtomsConstrain::Satisfy() {
    if (!m_Atom || !m_A || !m_B) return;
    Vector2 error = m_Atom->Position - Lerp(m_A->Position, m_B->Position, m_Proc);
    if (error.Length() <= ToleranceUnits) return;
    Vector2 correction = error * (0.5f * m_Tensile);
    m_Atom->Position -= correction;
    m_A->Position += correction;
    m_B->Position += correction;
}

COMPONENTS(VerletDistanceConstrain, VerletMinMaxDistanceConstrain, VerletInBetweanTwoAtomsConstrain)

} // namespace game
