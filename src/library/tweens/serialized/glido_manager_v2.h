#pragma once

#include "engine/objects/component.h"
#include "library/tweens/serialized/serialized_timeline.h"
#include "library/tweens/tween_manager.h"

namespace library {

// Plays a timeline that is written in a template. The kinds of elements are listed in serialized_tweeners.cpp and
// timeline_callbacks.h; src/library/README.md has an example.
class GlidoManagerV2 final : public Component, public IDisposable {
public:
    // With OnEnable it plays from the start when enabled, and jumps to the end when disabled.
    enum class AutoPlayMode : int32_t { None, OnEnable };

    enum class Action : uint8_t {
        PlayForwards,
        PlayBackwards,
        ResumeForwards,
        ResumeBackwards,
        Resume,
        Stop,
        Reverse,
        Rewind,
        RewindWithEffectsForRelative,
        ApplyZeroState,        // sets only the tweeners that span the start, and runs no callback
        ApplyMaxDurationState, // the same for the end
        StopAndRewind,
        StopAndResetToStart,
        StopAndResetToEnd,
        NotUsed,
        ResetToStartAndPlayForwards,
    };

    // Returns the manager, building it on first use.
    const TweenManager::Handle& manager();
    std::shared_ptr<TweenTimeline> timeline() { return _timeline.timeline(this); }
    SerializedTweenTimelineV2& serializedTimeline() { return _timeline; }
    TweenManager::Loop looping() const { return _looping; }

    void Run(Action action);
    // Shows the state that the action would finish in, without playing.
    void RunEditMode(Action action);
    // Disposes the manager and drops the timeline, so that both are built again from the data.
    void recreate();
    void Dispose() override;

    // Returns "Button < Panel < Canvas".
    std::string title() const;
    // The timeline's time, from 0 to 1.
    float percentageEditor() { return timeline()->timePassedPercentage(); }
    void setPercentageEditor(float percentage) { timeline()->setTimePassedPercentage(percentage); }

    void CreationStep() override { awakeCalled = true; }
    void EnableStep() override;
    void DisableStep() override;
    void DestroyStep() override { Dispose(); }
    void EditedStep() override { recreate(); }
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;

private:
    TweenTime _time = TweenTime::OnUpdate;
    TweenManager::Loop _looping = TweenManager::Loop::single;
    AutoPlayMode _autoPlayMode = AutoPlayMode::None;
    SerializedTweenTimelineV2 _timeline;

    bool awakeCalled = false;
    TweenManager::Handle _manager;
};

ENUM_NAMES(GlidoManagerV2::AutoPlayMode, None, OnEnable)
ENUM_NAMES(GlidoManagerV2::Action, PlayForwards, PlayBackwards, ResumeForwards, ResumeBackwards, Resume, Stop, Reverse,
           Rewind, RewindWithEffectsForRelative, ApplyZeroState, ApplyMaxDurationState, StopAndRewind,
           StopAndResetToStart, StopAndResetToEnd, NotUsed, ResetToStartAndPlayForwards)

} // namespace library
