#include "game/characters/mounts/trigger_animation_center.h"

#include "game/characters/mounts/body_trigger.h"
#include "game/characters/mounts/fake_hands_trigger.h"
#include "game/characters/mounts/gloves_trigger.h"
#include "game/characters/mounts/hand_trigger.h"

#include <algorithm>

namespace game {

namespace {

// Weights of an arm's animator layer.
constexpr float Lowered = 0, Reaching = 0.5f, Raised = 1;

// Any trigger may be null: not every skeleton has them all.
[[maybe_unused]] float ArmWeight(Ref<CharacterTriggerHand> hand,
                                 std::initializer_list<Ref<CharacterHoverTrigger>> others) {
    if (auto* item = hand ? dynamic_cast<ArmsUpMount*>(hand->GetMounted()) : nullptr)
        return item->IsFullyBusyHand() ? Lowered : Raised;
    auto hovered = [](Ref<CharacterHoverTrigger> trigger) { return trigger && trigger->HasTargets(); };
    return hovered(hand) || std::ranges::any_of(others, hovered) ? Reaching : Lowered;
}

} // namespace

FIELDS(CharacterTriggerAnimationCenter, InteractableObject, m_Enabled)

void CharacterTriggerAnimationCenter::Refresh() {
    if (!m_Enabled) return;
}

void RobotHHTriggerAnimationCenter::Refresh() {
    if (!m_Enabled) return;
}

COMPONENTS(CharacterTriggerAnimationCenter, RobotHHTriggerAnimationCenter)

} // namespace game
