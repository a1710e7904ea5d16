#include "library/futures/coroutine.h"

#include "engine/objects/component.h"

namespace library {

void ICoroutine::Body::End(CoroutineState state) {
    m_State = state;
    auto listeners = std::exchange(m_OnFinish, {});
    listeners(state == CoroutineState::Finished);
}

void ICoroutine::AddOnFinish(const CoroutineFinishedOrStopped& listener) const {
    if (m_Body) m_Body->AddOnFinish(listener);
}
void ICoroutine::RemoveOnFinish(const CoroutineFinishedOrStopped& listener) const {
    if (m_Body) m_Body->RemoveOnFinish(listener);
}

static Routine WaitForEnd(ICoroutine run) {
    while (run.keepWaiting()) co_yield NextFrame;
}
ICoroutine::operator Routine() const { return WaitForEnd(*this); }

ICoroutine EngineCoroutine::Start(Component& component, Routine routine) {
    auto made = std::make_shared<EngineCoroutine>();
    component.StartRoutine(Run(made, std::move(routine)));
    return ICoroutine(made);
}

Routine EngineCoroutine::Run(std::shared_ptr<EngineCoroutine> self, Routine routine) {
    co_yield Interruptible(std::move(routine), self->m_ShouldStop);
    self->End(self->m_ShouldStop ? CoroutineState::Stopped : CoroutineState::Finished);
}

void EngineCoroutine::AddOnFinish(const CoroutineFinishedOrStopped& listener) {
    if (IsRunning(state()))
        Body::AddOnFinish(listener);
    else
        listener(state() == CoroutineState::Finished);
}

ISubscription CoroutineExts::OnComplete(const ICoroutine& handle, CoroutineFinishedOrStopped onFinish) {
    if (IsFinished(handle)) {
        onFinish(handle.state() == CoroutineState::Finished);
        return Subscription::Empty;
    }
    handle.AddOnFinish(onFinish);
    return Subscription([handle, onFinish] { handle.RemoveOnFinish(onFinish); });
}

} // namespace library
