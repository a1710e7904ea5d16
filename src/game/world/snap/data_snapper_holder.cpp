#include "game/world/snap/data_snapper_holder.h"

#include "engine/records/data_class.h"

namespace game {

FIELDS(DataSnapperHolder, DataObject, m_AudioPlayer, m_EffectPlayer, m_SnapTags, m_SnapNames)
FIELDS(DataSnapperHolderAnimation, DataSnapperHolder, m_LockAnimation, m_StateName)

RECORDS(DataSnapperHolder, DataSnapperHolderAnimation)

} // namespace game
