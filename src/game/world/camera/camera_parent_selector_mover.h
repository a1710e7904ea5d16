#pragma once

#include "library/core/advanced_scene_behaviour.h"

namespace game {

// Lowers the view while the character bar is open, so that the bar doesn't cover the floor.
class CameraParentSelectorMover final : public AdvancedSceneBehaviour {
public:
    virtual void TweenMainCamera(bool open);
    virtual void TweenMainCameraInstant(bool open);
    void Fields(FieldList&) override;

private:
    SceneObject& CameraParent() const;
    float m_YDisplacement = -2;
};

} // namespace game
