#pragma once

#include "engine/interface/alpha_group.h"
#include "services/screen/fader.h"

namespace game {

// Covers the screen during a transition between two screens of the game.
class ProjectFader final : public FaderObjectBase {
public:
    ProjectFader();
    void StartOut(Ref<SceneObject> destination, Option<Ref<Camera>> uiCamera) override;
    void SetAlpha(float alpha) override;
    void EndOfFader() override { Destroy(); }
    void Destroy() override;

private:
    Ref<AlphaGroup> cachedCanvasGroup;
    Ref<SceneObject> m_Object;
};

} // namespace game
