#include "game/screens/states/on_application_start_clear_saves.h"

#include "engine/objects/component_class.h"
#include "game/base/frame/app.h"
#include "game/saves/save_load_routine.h"

namespace game {

void OnApplicationStartClearSaves::ApplicationNewVersionFirstTimeStarted() {
    if (App::Instance) SaveLoadRoutineBase::ResetSavesByVersion(App::Instance->SaveFileVersion);
}

COMPONENTS(OnApplicationStartClearSaves)

} // namespace game
