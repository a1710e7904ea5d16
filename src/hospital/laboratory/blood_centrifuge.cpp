#include "hospital/laboratory/blood_centrifuge.h"

#include "engine/motion/clip_player.h"
#include "game/world/physics/bodies_below.h"
#include "game/world/snap/snapper.h"
#include "hospital/laboratory/blood_bottle.h"
#include "hospital/laboratory/centrifuge_monitor.h"
#include "library/core/motion/opti_two_state_animation.h"

namespace hospital {

namespace {
LiquidContainer* BloodContainerOf(PhysicsBody& body) {
    auto* container = body.GetRoot().Get<LiquidContainer>();
    bool isBlood = container && container->Parameters().m_ContainerType == LiquidContainerType::BloodContainer;
    return isBlood ? container : nullptr;
}
} // namespace

FIELDS(BloodCentrifugeCore, Simple2StatesObject, m_Bot, m_SnapperHolder, m_DoorAnimator, m_HolderAnimation, m_BloodIcon,
       m_ClickCollider, m_WorkingSoundPlayer, m_OpenSoundPlayer, m_CloseSoundPlayer, m_Monitor, _isOpened)
FIELDS(BloodCentrifugeSH, SnapperHolder, m_Core)

// ---- BloodCentrifugeCore

// A loaded world may have started the run already.
void BloodCentrifugeCore::FirstFrameStep() {
    m_WorkingSoundPlayer.Play(&Host());
    m_WorkingSoundPlayer.Pause(_isOpened);
}

void BloodCentrifugeCore::ActionDown(Vector3 mousePosition, int index) {
    Simple2StatesObject::ActionDown(mousePosition, index);
    SetOn(false, false);
}

void BloodCentrifugeCore::SetOn(bool on, bool silent) {
    m_On = on;
    m_ClickCollider->EnableBy(on, std::to_string(HashCode()));
    Snapper* bottle = m_SnapperHolder->GetAnySnappedSnapper();
    if (bottle) EnableBodiesBelow(bottle->Host(), !on, *this);
    if (on && bottle)
        EnableProcess(*bottle, silent);
    else
        DisableProcess(silent);
}

void BloodCentrifugeCore::EnableProcess(Snapper& snapper, bool silent) {
    Close(silent);
    if (auto* bottle = snapper.Get<BloodBottle>(); bottle && m_Monitor) m_Monitor->AddFlask(*bottle);
    m_HolderAnimation->CrossFade("Run");
    m_BloodIcon->SetActive(true);
    m_WorkingSoundPlayer.Pause(!ActiveAndEnabled());
    m_Bot->SetWorking(true);
    m_Bot->SetEmo(ExpressionType::Work, true);
}

void BloodCentrifugeCore::DisableProcess(bool silent) {
    Open(silent);
    if (m_Monitor) m_Monitor->RemoveFlask();
    m_HolderAnimation->CrossFade("Idle");
    m_BloodIcon->SetActive(false);
    m_WorkingSoundPlayer.Pause(true);
}

void BloodCentrifugeCore::Open(bool fast) {
    bool moves = !std::exchange(_isOpened, true);
    m_Bot->SetEmo(ExpressionType::Null, false);
    m_Bot->SetWorking(false);
    m_DoorAnimator->Play(false, fast);
    if (!moves || fast) return;
    m_CloseSoundPlayer.Stop();
    m_OpenSoundPlayer.Play(&Host());
}

void BloodCentrifugeCore::Close(bool fast) {
    bool moves = std::exchange(_isOpened, false);
    m_DoorAnimator->Play(true, fast);
    if (!moves || fast) return;
    m_OpenSoundPlayer.Stop();
    m_CloseSoundPlayer.Play(&Host());
}

// ---- BloodCentrifugeSH

void BloodCentrifugeSH::PostLoad() {
    bool wasRunning = m_Core->IsOn();
    SnapperHolder::PostLoad(); // which starts a run if there is a bottle
    if (!wasRunning) m_Core->SetOn(false, true);
    m_Contacts.Create(Host());
}

int BloodCentrifugeSH::GetFreeSpotIndex(Snapper*) {
    ReleaseForced();
    return 0;
}

void BloodCentrifugeSH::SnapSilent(Snapper& snapper) {
    SnapperHolder::SnapSilent(snapper);
    ClearTarget(snapper);
    OnFlaskSnapped();
    m_Core->SetOn(true, false);
}

void BloodCentrifugeSH::Release(Snapper& snapper) {
    SnapperHolder::Release(snapper);
    AddTarget(snapper.Get<LiquidContainer>());
    m_Core->SetOn(false, false);
}

void BloodCentrifugeSH::ColliderEnters(PhysicsBody& p, PhysicsBody&) {
    LiquidContainer* container = BloodContainerOf(p);
    if (container && container->IsPressed() && AddTarget(container)) m_Core->SetOn(false, false);
}

void BloodCentrifugeSH::ColliderExits(PhysicsBody& p, PhysicsBody&) {
    if (RemoveTarget(BloodContainerOf(p))) m_Core->SetOn(true, false);
}

void BloodCentrifugeSH::ClearTarget(Snapper& snapper) { RemoveTarget(snapper.Get<LiquidContainer>()); }

bool BloodCentrifugeSH::AddTarget(LiquidContainer* container) {
    auto same = [container](auto& known) { return known.Get() == container; };
    if (!container || std::ranges::any_of(m_TrashTargets, same)) return false;
    m_TrashTargets.push_back(container);
    return true;
}

bool BloodCentrifugeSH::RemoveTarget(const LiquidContainer* container) {
    return container &&
           std::erase_if(m_TrashTargets, [container](auto& known) { return known.Get() == container; }) > 0;
}

COMPONENTS(BloodCentrifugeBot, BloodCentrifugeCore, BloodCentrifugeSH)

} // namespace hospital
