#include "game/frame/app.h"

#include "engine/data/fields.h"
#include "engine/loop/time.h"
#include "game/states/loading_state.h"
#include "library/core/log.h"
#include "services/remote/remote_config.h"
#include "services/states/state_manager.h"

#include <algorithm>

namespace game {

static constexpr int g_SecondsForRemoteConfig = 2;

FIELDS(App, AdvancedSceneBehaviour, DefaultWorld, AllWorldNames, SaveFileVersion)

void App::FirstFrameStep() { StartRoutine(Start()); }

// The remote settings decide what the first screens show.
Routine App::Start() {
    Future<Unit> initialized = RemoteConfig::instance().initialized();
    for (float waited = 0; !initialized.isCompleted() && waited < g_SecondsForRemoteConfig; waited += Time::Delta())
        co_yield NextFrame;
    if (!initialized.isCompleted())
        Log::Error("failed to fetch RemoteConfig data in time. timed out after " + std::to_string(g_SecondsForRemoteConfig));
    StateManager::Instance->SetState(std::make_shared<InitialState>(), "from Start");
}

int App::GetIndexOfWorld(const std::string& world) const {
    auto found = std::ranges::find(AllWorldNames, world);
    return found == AllWorldNames.end() ? -1 : static_cast<int>(found - AllWorldNames.begin());
}

} // namespace game
