#pragma once

#include "engine/drawing/camera.h"
#include "library/core/instance_scene_behaviour.h"
#include "library/values/option.h"
#include "services/screen/fading.h"

#include <memory>

namespace services {

// Covers the screen between two places. The game derives what that looks like.
class FaderObjectBase : public Fading {
public:
    // It begins below `destination`, unseen.
    virtual void StartOut(Ref<SceneObject> destination, Option<Ref<Camera>> uiCamera);
    // The action runs once the screen is covered, or free again. See `Fading`.
    virtual void FadeIn(Action<> action) { Begin(1, WaitFrames, std::move(action)); }
    virtual void FadeOut(Action<> action) { Begin(-1, WaitFrames, std::move(action)); }
    virtual void FrameStep() { StepFade(); }
    void EndOfFader() override {}
    virtual void Destroy() {} // another takes its place

protected:
    static constexpr int WaitFrames = 5;
    Ref<SceneObject> m_Fader; // what it began below
};

// Runs one fade at a time:
//
//     Fader::Instance->FadeIn(std::make_shared<ProjectFader>(), [] { ChangePlace(); Fader::Instance->FadeOut(); });
class Fader final : public InstanceSceneBehaviour<Fader> {
public:
    void Init(Ref<Camera> camera) { uiCamera = Option<>::A(camera); }
    // Ends the fade object before, also while it still fades.
    void FadeIn(std::shared_ptr<FaderObjectBase> fadeObject, Action<> action = {});
    // Nothing happens without a fade object, and the action never runs.
    void FadeOut(Action<> action = {});
    void FrameStep() override;

private:
    std::shared_ptr<FaderObjectBase> m_Fader;
    Option<Ref<Camera>> uiCamera;
};

} // namespace services
