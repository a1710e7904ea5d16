#pragma once

#include "engine/data/scene_load.h"
#include "services/states/game_state_base.h"

#include <map>
#include <memory>
#include <string>

namespace game {

// A state that waits for scenes.
class GameStateLoadingSceneBase : public GameStateBase {
public:
    void FrameStep() override;
    virtual void SceneLoaded(const std::string& /*name*/) {}

protected:
    void LoadScene(const std::string& name);
    void UnloadScene(const std::string& name);

private:
    std::map<std::string, std::shared_ptr<const SceneLoad>> m_Scenes; // on their way
};

// The splash shows while the game itself is loaded.
class PreloaderState final : public GameStateLoadingSceneBase {
public:
    void Start() override;
};

// The map and the large parts of the interface are made.
class InitialState final : public GameStateLoadingSceneBase {
public:
    void Start() override;
    void SceneLoaded(const std::string& name) override;
};

} // namespace game
