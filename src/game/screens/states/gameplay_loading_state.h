#pragma once

#include "game/screens/states/loading_state.h"
#include "game/screens/states/world_manager.h"
#include "game/world/camera/floor_side.h"

namespace game {

// Loads a world and restores its saved state.
class DefaultPlayState : public GameStateLoadingSceneBase {
public:
    explicit DefaultPlayState(std::string worldName)
        : m_WorldName(std::move(worldName)) {}
    void Start() override;
    void FrameStep() override;
    virtual void PostLoad();

private:
    std::string m_WorldName;
    std::shared_ptr<WorldLoadAsyncResult> m_Result;
};

// Also moves the camera to the chosen floor, and begins play.
class GameplayLoadingState final : public DefaultPlayState {
public:
    GameplayLoadingState(std::string worldName, int floor, FloorSide side)
        : DefaultPlayState(std::move(worldName))
        , m_Floor(floor)
        , m_FloorSide(side) {}
    void PostLoad() override;

private:
    int m_Floor; // if negative, the camera stays where the scene puts it
    FloorSide m_FloorSide;
};

} // namespace game
