#pragma once

#include "engine/basics/event.h"
#include "layers.h"

namespace library {

// A resource that must be released explicitly: a subscription, a timer, a borrowed object.
struct IDisposable {
    virtual ~IDisposable() = default;
    virtual void Dispose() = 0;
};
// The handle to a disposable. Dropping it releases nothing; only `Dispose` does.
using Disposable = std::shared_ptr<IDisposable>;

// A disposable that does nothing. There is one instance, so that holders can compare against it.
class EmptyDisposable : public IDisposable {
public:
    static const Disposable _;
    void Dispose() override {}
};
inline const Disposable EmptyDisposable::_ = std::make_shared<EmptyDisposable>();

// Calls its action once, even if the action throws or disposes it again; or, on request, at every `Dispose`.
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

// Calls its action until that has succeeded once: after an exception, the next `Dispose` tries again.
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
