#include "game/base/frame/app.h"

#include "engine/objects/component_class.h"
#include "engine/records/fields.h"
#include "library/core/log.h"
#include "library/futures/tasks.h"
#include "services/remote/remote_config.h"
#include "services/states/state_manager.h"

#include <algorithm>

namespace game {

FIELDS(App, AdvancedSceneBehaviour, DefaultWorld, AllWorldNames, SaveFileVersion, m_WithSettings)

static constexpr int SecondsForSettings = 2; // they may arrive late, or never

void App::FirstFrameStep() { Start().Forget(); }

Task<> App::Start() {
    Future<Unit> settings = RemoteConfig::instance().initialized();
    if (!co_await ToAsyncTask(settings, SecondsForSettings))
        Log::Error("failed to fetch RemoteConfig data in time. timed out after " + std::to_string(SecondsForSettings));
    for (Ref<SceneObject> waiting : m_WithSettings) waiting->SetActive(true);
    StateManager::Instance->SetState(FirstState(), "from Start");
}

int App::GetIndexOfWorld(const std::string& world) const {
    auto found = std::ranges::find(AllWorldNames, world);
    return found == AllWorldNames.end() ? -1 : static_cast<int>(found - AllWorldNames.begin());
}

COMPONENTS(App)

} // namespace game
