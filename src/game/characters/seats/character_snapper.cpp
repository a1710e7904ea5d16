#include "game/characters/seats/character_snapper.h"

#include "game/characters/body/character_animator.h"
#include "game/characters/body/character_flags.h"
#include "game/characters/seats/character_seats.h"
#include "game/world/objects/dynamic_object.h"

namespace game {

FIELDS(CharacterSnapper, Snapper, m_DynamicObject)
FIELDS(SnapperHolderKeyframes, InteractableObject, m_Snapper)

std::string CharacterSnapper::GetAnimationName(const SnapperHolder& holder) {
    auto* seat = dynamic_cast<const CharacterSnapperHolder*>(&holder);
    return seat ? seat->GetStateName() : "Idle";
}

void CharacterSnapper::OnSnappedSilent(SnapperHolder& holder) {
    Snapper::OnSnappedSilent(holder);
    _snappedAnimation = GetAnimationName(holder);
    SetPose(true);
    if (m_DynamicObject) m_DynamicObject->LogCharacterAction("Snapped");
}

void CharacterSnapper::OnReleased(SnapperHolder& holder) {
    Snapper::OnReleased(holder);
    SetPose(false);
}

void CharacterSnapper::SetPose(bool on) {
    if (!_snappedAnimation.empty())
        Run<CharacterAnimator>([&](CharacterAnimator& animator) { animator.SetBoolParam(_snappedAnimation, on); });
    SetFlag<SnappedProperty>(*this, on);
}

COMPONENTS(CharacterSnapper, SnapperHolderKeyframes)

} // namespace game
