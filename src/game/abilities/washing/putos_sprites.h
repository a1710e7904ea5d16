#pragma once

#include "engine/maths/vectors.h"
#include "layers.h"

namespace game {

class Bubbles;

// A motion that a bubble can carry while it is shown. The code that attaches one calls Init, and Destruct to detach it.
class PutosSpriteUpdateBase {
public:
    virtual ~PutosSpriteUpdateBase() = default;
    virtual void Init(Bubbles& /*bubble*/) {}
    virtual void Destruct(Bubbles& /*bubble*/) {}
    // Called once per frame.
    virtual void Update(Bubbles& /*bubble*/) {}
    // Returns the local scale to show in place of `s`.
    virtual Vector3 CalcScale(Vector3 s) const { return s; }
};

// Turns slowly.
class PutosSpriteEyes final : public PutosSpriteUpdateBase {
public:
    void Init(Bubbles& bubble) override;
    void Destruct(Bubbles& bubble) override;
    void Update(Bubbles& bubble) override;

private:
    Vector3 m_InitialRotation;
    float m_RotationTime = 0; // degrees
};

// Pulses between half and full size.
class PutosSpriteHearts final : public PutosSpriteUpdateBase {
public:
    void Init(Bubbles& bubble) override;
    void Destruct(Bubbles& bubble) override;
    void Update(Bubbles& bubble) override;
    Vector3 CalcScale(Vector3 s) const override { return s * m_Scale; }

private:
    Vector3 m_InitialScale;
    float m_Speed = 1, m_Time = 0, m_Scale = 1;
};

// Shakes now and then.
class PutosSpriteWeb final : public PutosSpriteUpdateBase {
public:
    void Init(Bubbles& bubble) override;
    void Destruct(Bubbles& bubble) override;
    void Update(Bubbles& bubble) override;

private:
    void GenerateTime();

    bool m_Waiting = true;
    Vector3 m_InitialPosition;
    float m_Time = 0; // seconds left of the wait or the shake
};

} // namespace game
