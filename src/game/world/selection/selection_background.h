#pragma once

#include "library/core/advanced_scene_behaviour.h"

namespace game {

// An endless row of tiles behind the selection bar's objects. A tile that has left the screen moves to the other end.
class DynamicCharacterSelectionBackground final : public AdvancedSceneBehaviour {
public:
    // Replaces the templates with enough tiles to fill the screen. Only the first call does anything.
    void ToggleDynamicBG();
    void LateFrameStep() override;
    void Fields(FieldList&) override;

private:
    void loadChildObjects(SceneObject& tile);
    void repositionChildObjects();
    float ScreenWidth() const;

    Refs<SceneObject> m_repeatObjects; // each has its origin midway between its children "LeftEdge" and "RightEdge"
    Ref<Camera> m_MainainCamera;
    float m_ObjWidth = 0;
    bool m_Generated = false;
};

} // namespace game
