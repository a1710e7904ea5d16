#include "hospital/recovery/bed_rotating_snapper_holder.h"

#include "game/characters/body/character_animator.h"
#include "game/world/snap/snapper.h"
#include "hospital/recovery/bed_button.h"

namespace hospital {

FIELDS(BedRotatingSnapperHolder, CharacterSnapperHolder, m_BedRotator, m_BedSheetIdle, m_BedSheetActive)

void BedRotatingSnapperHolder::PostLoad() {
    ShowSheet(false);
    CharacterSnapperHolder::PostLoad();
}

void BedRotatingSnapperHolder::SnapSilent(Snapper& snapper) {
    CharacterSnapperHolder::SnapSilent(snapper);
    if (m_BedRotator) m_BedRotator->AfterAnimProccess();
    ShowSheet(true);
}

void BedRotatingSnapperHolder::Release(Snapper& snapper) {
    snapper.Run<CharacterAnimator>([](CharacterAnimator& animator) { animator.SetFloatParam("BedMovingFactor", 0); });
    ShowSheet(false);
    CharacterSnapperHolder::Release(snapper);
}

void BedRotatingSnapperHolder::ShowSheet(bool occupied) {
    if (m_BedSheetIdle) m_BedSheetIdle->SetActive(!occupied);
    if (m_BedSheetActive) m_BedSheetActive->SetActive(occupied);
}

COMPONENTS(BedRotatingSnapperHolder, BedPictureSnapperHolder)

} // namespace hospital
