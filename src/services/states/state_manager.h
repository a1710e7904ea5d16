#pragma once

#include "library/core/instance_scene_behaviour.h"
#include "services/states/state_container.h"

namespace services {

// Holds the state of the game, steps it every frame, and has it save whenever the game may end.
class StateManager final : public InstanceSceneBehaviour<StateManager> {
public:
    // The name tells the log where the change came from.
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
