#pragma once

#include "library/core/instance_scene_behaviour.h"
#include "services/states/state_container.h"

namespace services {

// Holds the game's state, steps it every frame, and makes it save whenever the game may be killed.
class StateManager final : public InstanceSceneBehaviour<StateManager> {
public:
    // Changes the state. `debugName` identifies the caller in the log.
    void SetState(std::shared_ptr<GameStateBase> state, const std::string& debugName = {});
    Option<std::shared_ptr<GameStateBase>> GetState() const { return m_Container->GetState(); }
    const AsyncReactiveProperty<Option<std::shared_ptr<GameStateBase>>>& currentStateRx() const {
        return m_Container->currentState;
    }

    void FrameStep() override { m_Container->FrameStep(); }
    void FocusStep(bool focused) override;
    void PauseStep(bool paused) override;
    void QuitStep() override { AutoSave(); }

private:
    void AutoSave();

    std::shared_ptr<StateContainer> m_Container = std::make_shared<StateContainer>();
};

} // namespace services
