#include "game/characters/mounts/body_trigger.h"

#include "game/characters/body/character_animator.h"
#include "game/characters/body/character_flags.h"
#include "game/characters/body/character_scelet.h"
#include "game/characters/face/character_emotions.h"
#include "game/characters/mounts/hand_trigger.h"

#include <algorithm>

namespace game {

namespace {

constexpr float LoseInterestSeconds = 1; // until a rejected item lets the background expression return

} // namespace

FIELDS(BodyMount, Mount, animationStateName, m_MountType)
FIELDS(CharacterTriggerBody, CharacterHoverTrigger, m_NoInteration, m_TypesToAccept, m_TypesToReject)

BodyMountResult CharacterTriggerBody::CanFullAccept(const BodyMount& m) const {
    if (std::ranges::count(m_TypesToAccept, m.GetBodyMountType())) return BodyMountResult::Accept;
    if (std::ranges::count(m_TypesToReject, m.GetBodyMountType())) return BodyMountResult::Reject;
    return BodyMountResult::Ignore;
}

bool CharacterTriggerBody::CanMount(game::Mount& mount) {
    auto* item = dynamic_cast<BodyMount*>(&mount);
    if (!item || CanFullAccept(*item) == BodyMountResult::Ignore) return false;
    bool busy = IsFlagOn<LeftHandBusyProperty>(CharacterRoot()) || IsFlagOn<RightHandBusyProperty>(CharacterRoot());
    return !busy && CharacterItemTrigger::CanMount(mount);
}

void CharacterTriggerBody::Mount(game::Mount& mount) {
    RemoveTarget(mount);
    RunOnCharacter<CharacterScelet>([](CharacterScelet& skeleton) {
        for (Ref<CharacterTriggerHand> hand : {skeleton.m_LeftTrigger, skeleton.m_RightTrigger})
            if (hand) hand->UnMountForcedAll();
    });
    CharacterTrigger::Mount(mount);

    auto* item = dynamic_cast<BodyMount*>(&mount);
    if (!item) return;
    if (CanFullAccept(*item) == BodyMountResult::Accept) return item->DoInteraction(*this);
    RunOnCharacter<CharacterAnimationSetEmotions>(
        [](CharacterEmotionsBase& face) { face.PlayEmotion(ExpressionType::Null, LoseInterestSeconds); });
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

void CharacterTriggerBody::SetHandAnimation(bool value, const std::string& animationName) {
    RunOnCharacter<CharacterAnimator>([&](CharacterAnimator& animator) {
        animator.AddSecondAnimation(animationName, value ? 1.0f : 0.0f);
        animator.SetBoolParam(animationName, value);
    });
}

void CharacterTriggerBody::SetBothHandsBusy(bool e) { SetFlag<BothHandsBusyProperty>(CharacterRoot(), e); }

COMPONENTS(BodyMount, CharacterTriggerBody)

} // namespace game
