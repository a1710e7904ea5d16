#include "services/build/game_scene_settings.h"

namespace services {

FIELDS(GameSceneSettings, DataAsset, _sceneAddress, _supportsRoomEditor, _bundlesRequired)

} // namespace services
