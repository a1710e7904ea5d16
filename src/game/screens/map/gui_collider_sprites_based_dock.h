#pragma once

#include "services/elements/gui_collider_docks.h"

namespace game {

// Fades the sprites of a control in world space, and accepts touches while it is visible.
class GuiColliderSpritesBasedDock final : public GuiColliderBasedDock {
public:
    void CreationStep() override;
    void FrameStep() override;
    void SetVisible(bool visible) override;
    void Fields(FieldList&) override;

private:
    void SetSpritesAlpha() const;
    void Park(bool away);

    Ref<SceneObject> m_SpritesTransform;
    bool m_ScaleOff = false; // moves the sprites far away while they are hidden
    float m_Alpha = 0, m_TargetAlpha = 0;
    Vector3 m_Position; // of the sprites, when they aren't parked
};

} // namespace game
