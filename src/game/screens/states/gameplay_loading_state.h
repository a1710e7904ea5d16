#pragma once

#include "game/screens/states/loading_state.h"
#include "game/screens/states/world_manager.h"
#include "game/world/camera/floor_side.h"

namespace game {

// A world is loaded, and made as it was left.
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

// Then the camera stands on the chosen floor, and play begins.
class GameplayLoadingState final : public DefaultPlayState {
public:
    GameplayLoadingState(std::string worldName, int floor, FloorSide side)
        : DefaultPlayState(std::move(worldName))
        , m_Floor(floor)
        , m_FloorSide(side) {}
    void PostLoad() override;

private:
    int m_Floor; // below 0 the camera stays where the scene has it
    FloorSide m_FloorSide;
};

} // namespace game
