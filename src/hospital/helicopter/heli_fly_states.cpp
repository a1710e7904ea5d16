#include "hospital/helicopter/heli_fly_states.h"

#include "engine/basics/time.h"
#include "hospital/helicopter/heli_control.h"

namespace hospital {

namespace {
constexpr float AwaySeconds = 10, RetrySeconds = 0.5f;
constexpr int MaxVainAttempts = 20;
} // namespace

HeliFlyState::HeliFlyState(HeliControl& control)
    : m_Control(&control) {}

void HeliFlyInState::PhysicsStep() {
    if (m_Time <= 0) return;
    m_Time -= Time::PhysicsDelta;
    if (m_Time > 0 || m_Control->TryFlyIn()) return;
    if (++m_VainAttempts > MaxVainAttempts)
        m_Control->FlyIn();
    else
        m_Time = RetrySeconds;
}

void HeliFlyInState::EndFly() { m_Control->SetGrounded(true); }

void HeliFlyOutState::Start() {
    m_Control->SetGrounded(false);
    m_Control->FlyOut();
}

void HeliFlyOutState::EndFly() {
    if (auto container = m_Parent.lock())
        container->SetState(std::make_shared<HeliFlyInState>(*m_Control, AwaySeconds));
}

} // namespace hospital
