#include "services/build/game_scene_settings.h"

#include "engine/records/data_class.h"

namespace services {

FIELDS(GameSceneSettings, DataAsset, _sceneAddress, _supportsRoomEditor, _bundlesRequired)

RECORDS(GameSceneSettings)

} // namespace services
