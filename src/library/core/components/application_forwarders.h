#pragma once

#include "engine/objects/component.h"
#include "library/reactive/subject.h"

// These tell what happens to the whole application to those who aren't components.
namespace library {

// True when the player comes to the game, false when they turn to something else.
class OnApplicationFocusForwarder : public Component {
public:
    const IRxObservable<bool>& onApplicationFocusChanged() const { return _onApplicationFocusChanged; }
    void FocusStep(bool focused) override { _onApplicationFocusChanged.Push(focused); }

private:
    Subject<bool> _onApplicationFocusChanged;
};

// True when the game is paused, false when it goes on.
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
