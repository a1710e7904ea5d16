#pragma once

#include "game/abilities/ropes/verlet_object.h"

namespace game {

class VerletAtom;

// Base class of the rules that a VerletSystem enforces between its atoms.
class VerletConstrain : public VerletObject {
public:
    // Called once the system's default state has placed the atoms. Lengths are measured in the local space of `root`,
    // so they don't depend on how the object happens to be turned or scaled at that moment.
    virtual void PostLoad(const SceneObject& /*root*/) {}
    // Moves the atoms towards where the rule wants them.
    virtual void Satisfy() {}
};

// Keeps two atoms at the distance at which they were authored.
class VerletDistanceConstrain : public VerletConstrain {
public:
    float m_Tensile = 1; // the share of the error that each movable end corrects: 0.5 is exact for two free atoms
    Ref<SceneObject> m_TA, m_TB; // the hosts of the atoms
    bool m_AcceptControllable = false;
    float m_DistanceMul = 1;

    void CreationStep() override;
    void PostLoad(const SceneObject& root) override;
    void Satisfy() override;
    void Fields(FieldList&) override;

protected:
    Ref<VerletAtom> m_A, m_B;
    float m_Distance = 0; // the rest length

private:
    bool CanMove(const VerletAtom& atom) const;
};

// Keeps the distance of two atoms within a range. Moves pinned atoms too.
class VerletMinMaxDistanceConstrain final : public VerletDistanceConstrain {
public:
    float m_Min = 0, m_Max = 0;

    void Satisfy() override;
    void Fields(FieldList&) override;
};

// Pulls an atom onto the line between two others, which stiffens a rope. Moves pinned atoms too.
class VerletInBetweanTwoAtomsConstrain final : public VerletConstrain {
public:
    float m_Tensile = 1;
    Ref<VerletAtom> m_Atom;
    Ref<SceneObject> m_TA, m_TB;
    float m_Proc = 0; // the place on the line: 0 at A, 1 at B

    void CreationStep() override;
    void PostLoad(const SceneObject&) override { CreationStep(); }
    void Satisfy() override;
    void Fields(FieldList&) override;

private:
    Ref<VerletAtom> m_A, m_B;
};

} // namespace game
