#pragma once

#include "engine/records/archive.h"
#include "layers.h"

namespace engine {
class SoundClip;
} // namespace engine

namespace library {

// Something to do, set up in data.
class IAction : public Data {
public:
    class PlayUiSound;

    virtual void Run() = 0;
};

// Runs its actions in order.
class ActionArray final : public IAction {
public:
    std::vector<std::shared_ptr<IAction>> _actions;

    bool hasActions() const { return !_actions.empty(); }
    void Run() override;
    void Fields(FieldList& list) override;
};

// Plays an interface sound: { "$type": "PlayUiSound", "_audioClip": "button-click" }
class IAction::PlayUiSound final : public IAction {
public:
    Ref<SoundClip> _audioClip;
    float _volume = 1;

    // Plays the clip from an object of its own, so that it outlasts the button. Does nothing for null.
    static void PlayUiSoundStatic(const Ref<SoundClip>& clip, float volume, float pitch);

    void Run() override { PlayUiSoundStatic(_audioClip, _volume, 1); }
    void Fields(FieldList& list) override;
};

} // namespace library
