#pragma once

#include "layers.h"

#include <cstdint>
#include <memory>
#include <string>

namespace services {

class StateContainer;

enum class GameStateProcessType : int32_t { None, PreStart, PreStartComplete, Started, PreFinish, PreFinishComplete };

// What the game is in: its intro, its map, a world. One state is current at a time; it overrides the steps it needs.
class GameStateBase : public std::enable_shared_from_this<GameStateBase> {
public:
    virtual ~GameStateBase() = default;

    virtual void Start() {}   // it becomes the current one
    virtual void Destroy() {} // another takes its place
    virtual void PhysicsStep() {}
    virtual void FrameStep() {}
    virtual void OnBack() {}   // the child wants to go back, or home
    virtual void AutoSave() {} // the game may end at any moment from now on

    void SetParent(std::weak_ptr<StateContainer> container) { m_Parent = std::move(container); }
    std::string ToString() const; // its class's name

protected:
    std::weak_ptr<StateContainer> m_Parent;                      // the container that it is or was current in
    GameStateProcessType m_Process = GameStateProcessType::None; // for deriving states alone
};

} // namespace services
