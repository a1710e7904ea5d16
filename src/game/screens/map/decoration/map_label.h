#pragma once

#include "engine/drawing/text_renderer.h"
#include "library/core/advanced_scene_behaviour.h"

namespace game {

// A name on the map, with its shadow. It fades in and out, and grows as the camera moves away.
class MapLabel final : public AdvancedSceneBehaviour {
public:
    void CreationStep() override;
    void FirstFrameStep() override { Enable(true); }
    void Enable(bool e);
    // Starts the fade towards the current setting, in place of an older one.
    void Refresh() { m_Fading = true; }
    void FrameStep() override;
    void SetZoom(float zoom);
    void Fields(FieldList&) override;

private:
    Ref<TextRenderer> m_TextMesh, m_ShadowMesh;
    Color m_ShadowColor; // as in the template
    Vector3 m_InitiallocalScale;
    Refs<SceneObject> m_Transforms; // its children
    bool m_Enabled = false;
    bool m_Fading = false;
};

} // namespace game
