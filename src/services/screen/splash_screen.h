#pragma once

#include "engine/interface/alpha_group.h"
#include "library/core/instance_scene_behaviour.h"
#include "services/screen/fading.h"

namespace services {

// Covers the screen while the game starts and while a world loads.
class SplashScreen final : public InstanceSceneBehaviour<SplashScreen>, public Fading {
public:
    SplashScreen();
    void StartSplash(); // without a fade
    // These call `action` once the screen is covered, or clear again. See `Fading`.
    void FadeInSplash(Action<> action = {});
    void FadeOutSplash(Action<> action = {});
    bool IsOn() const;
    void SetAlpha(float alpha) override;

    void CreationStep() override;
    void FrameStep() override { StepFade(); }
    void Fields(FieldList&) override;

private:
    Ref<AlphaGroup> _canvasGroup;
    Ref<SceneObject> _landscapeOnlyError;
};

} // namespace services
