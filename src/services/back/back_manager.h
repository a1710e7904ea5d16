#pragma once

#include "engine/basics/event.h"
#include "library/core/instance_scene_behaviour.h"

#include <memory>
#include <vector>

namespace library {
class ITracker;
} // namespace library

namespace services {

// A back key handler, called while it is the last one registered.
class BackEntity {
public:
    // Takes the arguments of any `Action<>` constructor.
    template <class... Call>
    explicit BackEntity(Call&&... action)
        : m_Action(std::forward<Call>(action)...) {}
    void DoBack() const {
        if (m_Action) m_Action();
    }

private:
    Action<> m_Action;
};

// Passes the device's back key to the window that opened last; if there is none, asks whether to quit the game. A
// window registers when it opens and unregisters when it closes:
//
//     m_Back = BackManager::Instance->Register(std::make_shared<BackEntity>(this, &Window::Close));
//     m_Back = BackManager::Instance->Unregister(m_Back);
class BackManager final : public InstanceSceneBehaviour<BackManager> {
public:
    std::shared_ptr<BackEntity> Register(std::shared_ptr<BackEntity> entry);
    // Returns null, to assign to the field that held the entry.
    std::nullptr_t Unregister(const std::shared_ptr<BackEntity>& entry);
    // Registers the action until the tracker is disposed. Does nothing without a manager.
    static void RegisterWhile(ITracker& tracker, Action<> action);
    void UnregisterAll() { m_Entities.clear(); }
    void FrameStep() override;

private:
    std::vector<std::shared_ptr<BackEntity>> m_Entities; // the last one gets the key
};

} // namespace services
