#pragma once

#include "layers.h"

#include <cstdint>
#include <memory>
#include <string>

namespace services {

class StateContainer;

enum class GameStateProcessType : int32_t { None, PreStart, PreStartComplete, Started, PreFinish, PreFinishComplete };

// A state of the game: the intro, the map, a world. One state is current at a time; it overrides the steps it needs.
class GameStateBase : public std::enable_shared_from_this<GameStateBase> {
public:
    virtual ~GameStateBase() = default;

    virtual void Start() {}   // called when it becomes current
    virtual void Destroy() {} // called when another state replaces it
    virtual void PhysicsStep() {}
    virtual void FrameStep() {}
    virtual void OnBack() {}   // the player wants to go back, or home
    virtual void AutoSave() {} // called when the game may be killed at any moment

    void SetParent(std::weak_ptr<StateContainer> container) { m_Parent = std::move(container); }
    std::string ToString() const; // its class's name

protected:
    std::weak_ptr<StateContainer> m_Parent;                      // the container that it is or was current in
    GameStateProcessType m_Process = GameStateProcessType::None; // only for subclasses
};

} // namespace services
