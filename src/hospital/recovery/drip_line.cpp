#include "hospital/recovery/drip_line.h"

#include "game/characters/mounts/mount.h"

namespace hospital {

FIELDS(DripMoveBackVerletDynamicBehaviourModel, MoveBackTakeFormVerletDynamicBehaviourModel, m_Mount)

void DripMoveBackVerletDynamicBehaviourModel::PostLoad() {
    if (!m_Mount->IsMounted()) TakeFormAtOnce();
}

COMPONENTS(DripMoveBackVerletDynamicBehaviourModel)

} // namespace hospital
