#include "hospital/helicopter/heli_cabin.h"

#include "hospital/helicopter/heli_control.h"
#include "hospital/recovery/heart_machine_mounts.h"

namespace hospital {

FIELDS(HeliChair, CharacterSnapperHolder, m_Heli)
FIELDS(HeliBed, CharacterSnapperHolder, m_Heli)
FIELDS(HeliDoors, DoorsWithAnimation, m_Heli, m_HeartMachine, m_BreatheMachine)

void HeliChair::SnapSilent(Snapper& snapper) {
    CharacterSnapperHolder::SnapSilent(snapper);
    m_Heli->PilotSeated();
}

void HeliBed::Release(Snapper& snapper) {
    CharacterSnapperHolder::Release(snapper);
    m_Heli->ResetFlyOutTimer();
}

void HeliDoors::SetOn(bool on, bool silent) {
    DoorsWithAnimation::SetOn(on, silent);
    if (on) return;
    m_Heli->ResetFlyOutTimer();
    if (!m_HeartMachine->Host().IsBelow(m_Heli->Host())) m_HeartMachine->UnmountForced();
    if (!m_BreatheMachine->Host().IsBelow(m_Heli->Host())) m_BreatheMachine->UnmountForced();
}

COMPONENTS(HeliChair, HeliBed, HeliDoors)

} // namespace hospital
