#pragma once

#include "engine/basics/ref.h"
#include "services/states/game_state_base.h"

// The states of HeliControl's own StateContainer.
namespace hospital {

class HeliControl;

class HeliFlyState : public GameStateBase {
public:
    explicit HeliFlyState(HeliControl& control);
    // Called when the flight of this state has ended.
    virtual void EndFly() {}

protected:
    Ref<HeliControl> m_Control;
};

// Waits out of sight, flies home as soon as there is a patient, and stays current after the landing. After a while it
// flies home without one, or the player would never see the pilot again.
class HeliFlyInState final : public HeliFlyState {
public:
    HeliFlyInState(HeliControl& control, float seconds)
        : HeliFlyState(control)
        , m_Time(seconds) {}
    void PhysicsStep() override;
    void EndFly() override;

private:
    float m_Time; // seconds until the next attempt; not positive once the flight has begun
    int m_VainAttempts = 0;
};

class HeliFlyOutState final : public HeliFlyState {
public:
    using HeliFlyState::HeliFlyState;
    void Start() override;
    void EndFly() override;
};

} // namespace hospital
