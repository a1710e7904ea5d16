#include "hospital/props/plate.h"

#include "engine/objects/component_class.h"

namespace hospital {
namespace {

bool IsTaken(const Ref<SnapperHolder>& holder) { return holder && holder->GetAnySnappedSnapper(); }

} // namespace

FIELDS(PlateSnapperHolder, SnapperHolder, m_FoodSnapper)
FIELDS(PlateFoodSnapperHolder, BottomSnapperHolder, m_AlternateSnapperHolder)

bool PlateSnapperHolder::CanSnap(Snapper& snapper) {
    return !IsTaken(m_FoodSnapper) && SnapperHolder::CanSnap(snapper);
}

bool PlateFoodSnapperHolder::CanSnap(Snapper& snapper) {
    return !IsTaken(m_AlternateSnapperHolder) && BottomSnapperHolder::CanSnap(snapper);
}

COMPONENTS(PlateSnapperHolder, PlateFoodSnapperHolder)

} // namespace hospital
