#include "game/screens/states/application_start_manager.h"

#include "engine/data/preferences.h"
#include "engine/objects/component_class.h"
#include "engine/play/application.h"
#include "game/base/frame/app.h"
#include "game/saves/save_load_routine.h"
#include "game/screens/states/loading_state.h"
#include "services/states/state_manager.h"

namespace game {

static constexpr const char* VersionKey = "ApplicationVersion";

void ApplicationStartManager::CreationStep() {
    InstanceSceneBehaviour::CreationStep();
    std::string last = Preferences::Text(VersionKey);
    if (last.empty())
        Misc::RunAll<IOnApllicationStart>([](IOnApllicationStart& one) { one.ApplicationFirstTimeStarted(); });
    else if (last != Application::Version())
        Misc::RunAll<IOnApllicationStart>(
            [](IOnApllicationStart& one) { one.ApplicationNewVersionFirstTimeStarted(); });
    Preferences::SetText(VersionKey, Application::Version());
    Preferences::Flush();
}

void OnApplicationStartClearSaves::ApplicationNewVersionFirstTimeStarted() {
    if (App::Instance) SaveLoadRoutineBase::ResetSavesByVersion(App::Instance->SaveFileVersion);
}

void Preloader::FirstFrameStep() { StateManager::Instance->SetState(std::make_shared<PreloaderState>(), "from Start"); }

COMPONENTS(ApplicationStartManager, OnApplicationStartClearSaves, Preloader)

} // namespace game
