#include "game/frame/app.h"

#include "engine/data/fields.h"
#include "game/states/loading_state.h"
#include "services/states/state_manager.h"

#include <algorithm>

namespace game {

FIELDS(App, AdvancedSceneBehaviour, DefaultWorld, AllWorldNames, SaveFileVersion)

void App::FirstFrameStep() { StartRoutine(Start()); }

Routine App::Start() {
    StateManager::Instance->SetState(std::make_shared<InitialState>(), "from Start");
    co_return;
}

int App::GetIndexOfWorld(const std::string& world) const {
    auto found = std::ranges::find(AllWorldNames, world);
    return found == AllWorldNames.end() ? -1 : static_cast<int>(found - AllWorldNames.begin());
}

} // namespace game
