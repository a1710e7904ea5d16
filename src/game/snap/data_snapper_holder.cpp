#include "game/snap/data_snapper_holder.h"

namespace game {

FIELDS(DataSnapperHolder, DataObject, m_AudioPlayer, m_EffectPlayer, m_SnapTags, m_SnapNames)
FIELDS(DataSnapperHolderAnimation, DataSnapperHolder, m_LockAnimation, m_StateName)

} // namespace game
