#include "game/characters/mounts/hand_trigger.h"

#include "game/characters/body/character_flags.h"
#include "game/characters/body/character_scelet.h"
#include "game/characters/mounts/body_trigger.h"
#include "game/characters/mounts/trigger_animation_center.h"
#include "game/world/physics/physics_body.h"

namespace game {

namespace {

constexpr float InFrontOfHand = 0.2f;            // units of depth
constexpr float UnrotatedBelow = 9.9999994e-11f; // squared degrees

} // namespace

FIELDS(ArmsUpMount, Mount, m_InitialFlip, m_Flip)

void ArmsUpMount::SetPlacementOnMounted(CharacterTrigger& trigger) {
    Vector3 position = GetPositionOffset(trigger), rotation = GetRotationOffset(trigger);
    auto* hand = dynamic_cast<CharacterTriggerHand*>(&trigger);
    bool sided = m_Flip || rotation.SquaredLength() >= UnrotatedBelow;
    bool mirroredByHand = sided && hand && hand->IsRight();
    float sign = mirroredByHand == m_InitialFlip ? 1.0f : -1.0f;
    GlideTo(trigger, {sign * position.x, position.y, position.z - InFrontOfHand},
            {rotation.x, rotation.y, sign * rotation.z}, {sign, 1, 1});
}

FIELDS(CharacterTriggerHand, CharacterHoverTrigger, m_RightHand, m_HandFlipTransform)

CharacterTriggerHand::CharacterTriggerHand() {
    m_StardedColliderRadius = 0.1f;
    m_OnTriggerColliderAddRadius = 0.07f;
}

void CharacterTriggerHand::ColliderEnters(PhysicsBody& p, PhysicsBody& own) {
    if (IsHoverBody(own)) TargetEnters(p.GetRoot().Get<ArmsUpMount>());
}

void CharacterTriggerHand::ColliderExits(PhysicsBody& p, PhysicsBody& own) {
    if (IsHoverBody(own)) TargetExits(p.GetRoot().Get<ArmsUpMount>());
}

bool CharacterTriggerHand::CanMount(game::Mount& mount) {
    const Component& root = CharacterRoot();
    bool busy = IsFlagOn<BothHandsBusyProperty>(root) ||
                (m_RightHand ? IsFlagOn<RightHandBusyProperty>(root) : IsFlagOn<LeftHandBusyProperty>(root));
    return !busy && dynamic_cast<ArmsUpMount*>(&mount) && CharacterTrigger::CanMount(mount);
}

void CharacterTriggerHand::Mount(game::Mount& mount) {
    RunOnCharacter<CharacterScelet>([](CharacterScelet& skeleton) {
        if (skeleton.m_BodyTrigger) skeleton.m_BodyTrigger->UnMountForcedAll();
    });
    CharacterTrigger::Mount(mount);
}

void CharacterTriggerHand::MountSilent(game::Mount& mount) {
    CharacterTrigger::MountSilent(mount);
    SetHolding(true);
}

void CharacterTriggerHand::UnMount(game::Mount& mount, bool) {
    CharacterTrigger::UnMount(mount, false);
    SetHolding(false);
}

void CharacterTriggerHand::SetHolding(bool holding) {
    FlipHand(holding);
    RunOnCharacter<CharacterTriggerAnimationCenter>(
        [holding](CharacterTriggerAnimationCenter& arms) { arms.HandsMountMade(holding); });
}

void CharacterTriggerHand::FlipHand(bool value) {
    if (value == m_Flipped) return;
    m_Flipped = value;
    if (m_HandFlipTransform) m_HandFlipTransform->SetLocalScale({1, value ? -1.0f : 1.0f, 1});
}

COMPONENTS(ArmsUpMount, CharacterTriggerHand)

} // namespace game
