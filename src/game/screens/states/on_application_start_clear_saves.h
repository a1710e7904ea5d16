#pragma once

#include "game/screens/states/application_start_manager.h"

namespace game {

// Resets the saves if they were written by another version.
class OnApplicationStartClearSaves final : public AdvancedSceneBehaviour, public IOnApllicationStart {
public:
    void ApplicationFirstTimeStarted() override {}
    void ApplicationNewVersionFirstTimeStarted() override;
};

} // namespace game
