#include "game/characters/mounts/body_trigger.h"

#include "game/characters/mounts/hand_trigger.h"
#include "game/things/physics/physics_body.h"

#include <algorithm>

namespace game {

namespace {

constexpr float LoseInterestSeconds = 1; // until the face goes blank over a rejected item

} // namespace

FIELDS(BodyMount, Mount, animationStateName, m_MountType)
FIELDS(CharacterTriggerBody, CharacterHoverTrigger, m_NoInteration, m_TypesToAccept, m_TypesToReject)

void CharacterTriggerBody::ColliderEnters(PhysicsBody& p, PhysicsBody&) { TargetEnters(p.GetRoot().Get<BodyMount>()); }

void CharacterTriggerBody::ColliderExits(PhysicsBody& p, PhysicsBody&) { TargetExits(p.GetRoot().Get<BodyMount>()); }

BodyMountResult CharacterTriggerBody::CanFullAccept(const BodyMount& m) const {
    if (std::ranges::count(m_TypesToAccept, m.GetBodyMountType())) return BodyMountResult::Accept;
    if (std::ranges::count(m_TypesToReject, m.GetBodyMountType())) return BodyMountResult::Reject;
    return BodyMountResult::Ignore;
}

bool CharacterTriggerBody::CanMount(game::Mount& mount) {
    auto* item = dynamic_cast<BodyMount*>(&mount);
    if (!item || CanFullAccept(*item) == BodyMountResult::Ignore) return false;
    bool busy = false;
    return !busy && CharacterTrigger::CanMount(mount);
}

void CharacterTriggerBody::Mount(game::Mount& mount) {
    RemoveTarget(mount);
    CharacterTrigger::Mount(mount);

    auto* item = dynamic_cast<BodyMount*>(&mount);
    if (!item) return;
    if (CanFullAccept(*item) == BodyMountResult::Accept) return item->DoInteraction(*this);
}

void CharacterTriggerBody::MountSilent(game::Mount& mount) {
    CharacterTrigger::MountSilent(mount);
    SetBothHandsBusy(true);
    auto* item = dynamic_cast<BodyMount*>(&mount);
    if (!item) return;
    SetHandAnimation(true, item->AnimationStateName());
    if (CanFullAccept(*item) == BodyMountResult::Accept) item->DoInteractionSilent(*this);
}

void CharacterTriggerBody::UnMount(game::Mount& mount, bool) {
    CharacterTrigger::UnMount(mount, false);
    SetBothHandsBusy(false);
    auto* item = dynamic_cast<BodyMount*>(&mount);
    if (!item) return;
    SetHandAnimation(false, item->AnimationStateName());
    if (CanFullAccept(*item) == BodyMountResult::Accept) item->FinishInteraction(*this);
}

void CharacterTriggerBody::SetHandAnimation([[maybe_unused]] bool value,
                                            [[maybe_unused]] const std::string& animationName) {}

void CharacterTriggerBody::SetBothHandsBusy([[maybe_unused]] bool e) {}

COMPONENTS(BodyMount, CharacterTriggerBody)

} // namespace game
