#include "game/screens/states/application_start_manager.h"

#include "engine/data/preferences.h"
#include "engine/objects/component_class.h"
#include "engine/play/application.h"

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

COMPONENTS(ApplicationStartManager)

} // namespace game
