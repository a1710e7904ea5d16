#pragma once

#include "game/abilities/switches/doors.h"
#include "game/characters/seats/character_seats.h"

// The helicopter's seat, bed and glass. Using any of them restarts the wait for the next take-off.
namespace hospital {

class HeartMachineHeartMount;
class HeartMachineMouthMount;
class HeliControl;

class HeliChair final : public CharacterSnapperHolder {
public:
    void SnapSilent(Snapper& snapper) override;
    void Fields(FieldList&) override;

private:
    Ref<HeliControl> m_Heli;
};

class HeliBed final : public CharacterSnapperHolder {
public:
    void Release(Snapper& snapper) override;
    void Fields(FieldList&) override;

private:
    Ref<HeliControl> m_Heli;
};

// Closing the glass takes the sensor and the mask off a patient who was carried out with them.
class HeliDoors final : public DoorsWithAnimation {
public:
    void SetOn(bool on, bool silent) override;
    void Fields(FieldList&) override;

private:
    Ref<HeliControl> m_Heli;
    Ref<HeartMachineHeartMount> m_HeartMachine;
    Ref<HeartMachineMouthMount> m_BreatheMachine;
};

} // namespace hospital
