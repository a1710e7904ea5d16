#pragma once

#include "engine/data/scene_load.h"
#include "engine/interface/interface.h"
#include "engine/tasks/task.h"
#include "folders.h"
#include "game/screens/states/current_state.h"
#include "game/screens/states/gameplay_state.h"
#include "game/screens/states/intro_state.h"
#include "game/screens/states/map_state.h"
#include "game/test_world.h"
#include "services/popups/intro_privacy.h"
#include "services/remote/remote_config.h"

namespace hospital {

// The real game with its real content, from its first scene on.
class RunningHospital : public TestWorld {
public:
    // Starts the game with an empty data folder, and goes to the map.
    static void Start() {
        Prepare({ContentFolder()});
        IntroPrivacyPopup::wasShown(true);
        SceneLoads::Start("First");
        WaitFor<IntroState>()->OnPlay();
    }
    static void Stop() {
        Close();
        ClearTasks();
        services::RemoteConfig::Reset();
        Interface::Clear();
    }
    // Goes from the map to the left side of a floor.
    static void Visit(int floor = 0) {
        WaitFor<MapStateBase>()->OnLevel(floor, FloorSide::Left);
        WaitFor<GameplayState>();
    }

    template <class S>
    static std::shared_ptr<S> WaitFor() {
        for (int i = 0; i < 1000 && !CurrentState<S>(); i++) Frames(1);
        if (!CurrentState<S>()) throw Exception("timed out waiting for " + ReadableName(typeid(S)));
        return CurrentState<S>();
    }
};

} // namespace hospital
