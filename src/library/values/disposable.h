#pragma once

#include "engine/basics/event.h"
#include "layers.h"

namespace library {

// What is to be ended when it is no longer needed: a subscription, a timer, something borrowed.
struct IDisposable {
    virtual ~IDisposable() = default;
    virtual void Dispose() = 0;
};
// How others hold one. Letting go of it ends nothing, only `Dispose` does.
using Disposable = std::shared_ptr<IDisposable>;

// Nothing to end. There is one, so that holders can recognise it.
class EmptyDisposable : public IDisposable {
public:
    static const Disposable _;
    void Dispose() override {}
};
inline const Disposable EmptyDisposable::_ = std::make_shared<EmptyDisposable>();

// Runs its action once, even when the action fails or disposes it again; at every `Dispose` if so asked.
class ActionDisposable : public IDisposable {
public:
    ActionDisposable(Action<> action, bool canBeInvokedMultipleTimes)
        : m_Action(std::move(action))
        , m_CanBeInvokedMultipleTimes(canBeInvokedMultipleTimes) {}
    void Dispose() override {
        if (m_WasInvoked && !m_CanBeInvokedMultipleTimes) return;
        m_WasInvoked = true;
        m_Action();
    }

private:
    Action<> m_Action;
    bool m_CanBeInvokedMultipleTimes;
    bool m_WasInvoked = false;
};

// Runs its action until it has once come to its end: after an error the next `Dispose` tries again.
class DisposableAction : public IDisposable {
public:
    explicit DisposableAction(Action<> action)
        : m_Action(std::move(action)) {}
    void Dispose() override {
        if (m_IsDisposed) return;
        m_Action();
        m_IsDisposed = true;
    }

private:
    Action<> m_Action;
    bool m_IsDisposed = false;
};

} // namespace library
