#pragma once

#include "engine/drawing/camera.h"
#include "library/core/instance_scene_behaviour.h"
#include "library/values/option.h"
#include "services/screen/fading.h"

#include <memory>

namespace services {

// Covers the screen during a transition. The game's subclass defines its look.
class FaderObjectBase : public Fading {
public:
    // Starts under `destination`, fully transparent.
    virtual void StartOut(Ref<SceneObject> destination, Option<Ref<Camera>> uiCamera);
    // These call `action` once the screen is covered, or clear again. See `Fading`.
    virtual void FadeIn(Action<> action) { Begin(1, WaitFrames, std::move(action)); }
    virtual void FadeOut(Action<> action) { Begin(-1, WaitFrames, std::move(action)); }
    virtual void FrameStep() { StepFade(); }
    void EndOfFader() override {}
    virtual void Destroy() {} // called when another fade object replaces it

protected:
    static constexpr int WaitFrames = 5;
    Ref<SceneObject> m_Fader; // the `destination` passed to StartOut
};

// Runs one fade at a time:
//
//     Fader::Instance->FadeIn(std::make_shared<ProjectFader>(), [] { ChangePlace(); Fader::Instance->FadeOut(); });
class Fader final : public InstanceSceneBehaviour<Fader> {
public:
    void Init(Ref<Camera> camera) { uiCamera = Option<>::A(camera); }
    // Destroys the previous fade object, even if it is still fading.
    void FadeIn(std::shared_ptr<FaderObjectBase> fadeObject, Action<> action = {});
    // Does nothing without a fade object, and then never calls `action`.
    void FadeOut(Action<> action = {});
    void FrameStep() override;

private:
    std::shared_ptr<FaderObjectBase> m_Fader;
    Option<Ref<Camera>> uiCamera;
};

} // namespace services
