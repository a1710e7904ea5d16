#include "hospital/recovery/heart_machine_mounts.h"

#include "hospital/recovery/heart_machine_screen.h"

namespace hospital {

FIELDS(HeartMachineHeartMount, HeartMount, m_Screen, m_LoopSoundPlayer)
FIELDS(HeartMachineMouthMount, MouthMount, m_LoopSoundPlayer)

// ---- HeartMachineHeartMount

void HeartMachineHeartMount::FirstFrameStep() {
    m_LoopSoundPlayer.Play(&Host());
    ToggleSound(IsMounted());
}

void HeartMachineHeartMount::OnMounted(CharacterTrigger& trigger) {
    HeartMount::OnMounted(trigger);
    m_Screen->TurnOn(trigger);
    ToggleSound(true);
}

void HeartMachineHeartMount::OnUnMounted(CharacterTrigger& trigger) {
    HeartMount::OnUnMounted(trigger);
    if (m_Screen) m_Screen->TurnOff(); // it may be gone when the world is unloaded
    ToggleSound(false);
}

void HeartMachineHeartMount::UnmountForced() {
    if (m_MountTriggerParent) m_MountTriggerParent->UnMountForcedAll();
}

// ---- HeartMachineMouthMount

void HeartMachineMouthMount::FirstFrameStep() {
    m_LoopSoundPlayer.Play(&Host());
    SetMachineActive(IsMounted());
}

void HeartMachineMouthMount::OnMounted(CharacterTrigger& trigger) {
    MouthMount::OnMounted(trigger);
    SetMachineActive(true);
}

void HeartMachineMouthMount::OnUnMounted(CharacterTrigger& trigger) {
    MouthMount::OnUnMounted(trigger);
    SetMachineActive(false);
}

void HeartMachineMouthMount::UnmountForced() {
    if (m_MountTriggerParent) m_MountTriggerParent->UnMountForcedAll();
}

COMPONENTS(HeartMachineHeartMount, HeartMachineMouthMount)

} // namespace hospital
