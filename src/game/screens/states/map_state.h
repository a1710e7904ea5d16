#pragma once

#include "game/screens/map/choose_floor_button.h"
#include "game/screens/states/loading_state.h"
#include "services/back/back_manager.h"

namespace game {

// The map, where a floor of the hospital is chosen.
class MapStateBase : public GameStateLoadingSceneBase {
public:
    void Start() override;
    void Destroy() override;
    void OnBack() override;
    void OnLevel(int floor, FloorSide side);
    void OnReload(); // asks whether to reset the worlds
    void DoReload();

protected:
    // Returns the callback, made to do nothing once this state is gone.
    template <class F>
    auto WhileAlive(F callback) {
        return [self = weak_from_this(), callback](const auto&... arguments) {
            if (auto kept = self.lock()) callback(arguments...);
        };
    }

    std::shared_ptr<BackEntity> m_Back; // set while the map handles the back key

private:
    void SwitchButtons(bool on);
    void RefreshReload();
    void EnterWorld(int floor, FloorSide side);
    bool m_Left = false; // a floor was chosen: further input is ignored
};

class MapStateFromIntro final : public MapStateBase {
public:
    void Start() override;
};

class MapStateFromGameplay final : public MapStateBase {};

} // namespace game
