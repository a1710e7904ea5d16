#include "hospital/recovery/bed_rotating_snapper_holder.h"

namespace hospital {

FIELDS(BedRotatingSnapperHolder, CharacterSnapperHolder, m_BedSheetIdle, m_BedSheetActive)

void BedRotatingSnapperHolder::PostLoad() {
    ShowSheet(false);
    CharacterSnapperHolder::PostLoad();
}

void BedRotatingSnapperHolder::SnapSilent(Snapper& snapper) {
    CharacterSnapperHolder::SnapSilent(snapper);
    ShowSheet(true);
}

void BedRotatingSnapperHolder::Release(Snapper& snapper) {
    ShowSheet(false);
    CharacterSnapperHolder::Release(snapper);
}

void BedRotatingSnapperHolder::ShowSheet(bool occupied) {
    if (m_BedSheetIdle) m_BedSheetIdle->SetActive(!occupied);
    if (m_BedSheetActive) m_BedSheetActive->SetActive(occupied);
}

COMPONENTS(BedRotatingSnapperHolder)

} // namespace hospital
