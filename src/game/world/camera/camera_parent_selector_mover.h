#pragma once

#include "library/core/advanced_scene_behaviour.h"

namespace game {

// Lowers the view while the bar of characters is open, so that it doesn't cover the floor.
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
