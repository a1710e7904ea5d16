#include "game/characters/mounts/hover_trigger.h"

#include "game/characters/mounts/mount.h"
#include "game/world/physics/physics_shapes.h"

#include <algorithm>

namespace game {

FIELDS(CharacterHoverTrigger, CharacterTrigger, m_Collider, m_StardedColliderRadius, m_OnTriggerColliderAddRadius)

// Ignores destroyed items, whose exit may never be reported.
bool CharacterHoverTrigger::HasTargets() const {
    return std::ranges::any_of(m_HandTargets, [](Ref<game::Mount> item) { return item.Alive(); });
}

bool CharacterHoverTrigger::IsHoverBody(const PhysicsBody& own) const { return &own.Host() == &Host(); }

bool CharacterHoverTrigger::AddTarget(game::Mount& item) {
    m_HandTargets.RemoveDead();
    if (m_HandTargets.Contains(&item)) return false;
    m_HandTargets.push_back(&item);
    ResizeCircle();
    return true;
}

bool CharacterHoverTrigger::RemoveTarget(game::Mount& item) {
    if (!m_HandTargets.Remove(&item)) return false;
    ResizeCircle();
    return true;
}

void CharacterHoverTrigger::TargetEnters(game::Mount* item) {
    if (item && CanMount(*item) && item->CanBeMounted(*this) && AddTarget(*item)) RefreshHandsCenter();
}

void CharacterHoverTrigger::TargetExits(game::Mount* item) {
    if (item && RemoveTarget(*item)) RefreshHandsCenter();
}

void CharacterHoverTrigger::ResizeCircle() {
    if (m_Collider) m_Collider->SetRadius(m_StardedColliderRadius + (HasTargets() ? m_OnTriggerColliderAddRadius : 0));
}

} // namespace game
