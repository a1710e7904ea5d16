#pragma once

#include "engine/data/scene_load.h"
#include "engine/objects/component.h"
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
    std::map<std::string, std::shared_ptr<const SceneLoad>> m_Scenes; // still loading
};

// Sets the first state of the game.
class Preloader final : public Component {
public:
    void FirstFrameStep() override;
};

// Shows the splash while the game itself loads.
class PreloaderState final : public GameStateLoadingSceneBase {
public:
    void Start() override;
};

// Creates the map and the large parts of the GUI.
class InitialState final : public GameStateLoadingSceneBase {
public:
    void Start() override;
    void SceneLoaded(const std::string& name) override;
};

} // namespace game
