#pragma once

#include "engine/objects/component.h"
#include "library/reactive/subject.h"

// Components that forward application events to subscribers that aren't components.
namespace library {

// Emits true when the application gains focus, false when it loses it.
class OnApplicationFocusForwarder : public Component {
public:
    const IRxObservable<bool>& onApplicationFocusChanged() const { return _onApplicationFocusChanged; }
    void FocusStep(bool focused) override { _onApplicationFocusChanged.Push(focused); }

private:
    Subject<bool> _onApplicationFocusChanged;
};

// Emits true when the application is paused, false when it resumes.
class OnApplicationPauseForwarder : public Component {
public:
    const IRxObservable<bool>& onApplicationPauseChanged() const { return _onApplicationPauseChanged; }
    void PauseStep(bool paused) override { _onApplicationPauseChanged.Push(paused); }

private:
    Subject<bool> _onApplicationPauseChanged;
};

class OnApplicationQuitForwarder : public Component {
public:
    Event<> onApplicationQuit;
    void QuitStep() override { onApplicationQuit(); }
};

} // namespace library
