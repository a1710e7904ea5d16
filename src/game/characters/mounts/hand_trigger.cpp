#include "game/characters/mounts/hand_trigger.h"

#include "game/characters/body/character_flags.h"
#include "game/characters/body/character_scelet.h"
#include "game/characters/mounts/body_trigger.h"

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

bool CharacterTriggerHand::CanMount(game::Mount& mount) {
    const Component& root = CharacterRoot();
    bool busy = IsFlagOn<BothHandsBusyProperty>(root) ||
                (m_RightHand ? IsFlagOn<RightHandBusyProperty>(root) : IsFlagOn<LeftHandBusyProperty>(root));
    return !busy && CharacterItemTrigger::CanMount(mount);
}

void CharacterTriggerHand::Mount(game::Mount& mount) {
    RunOnCharacter<CharacterScelet>([](CharacterScelet& skeleton) {
        if (skeleton.m_BodyTrigger) skeleton.m_BodyTrigger->UnMountForcedAll();
    });
    CharacterTrigger::Mount(mount);
}

void CharacterTriggerHand::MountSilent(game::Mount& mount) {
    CharacterTrigger::MountSilent(mount);
    FlipHand(true);
}

void CharacterTriggerHand::UnMount(game::Mount& mount, bool) {
    CharacterTrigger::UnMount(mount, false);
    FlipHand(false);
}

void CharacterTriggerHand::FlipHand(bool value) {
    if (value == m_Flipped) return;
    m_Flipped = value;
    if (m_HandFlipTransform) m_HandFlipTransform->SetLocalScale({1, value ? -1.0f : 1.0f, 1});
}

COMPONENTS(ArmsUpMount, CharacterTriggerHand)

} // namespace game
