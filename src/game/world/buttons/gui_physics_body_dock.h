#pragma once

#include "game/world/physics/physics_body.h"
#include "services/elements/gui_element_base.h"

namespace game {

// Slides a world object in front of the camera in and out, like a GUI element. Its touch shapes are enabled only once
// it has arrived.
class GuiPhysicsBodyBasedTweenDock : public GuiFilterElementBase {
public:
    void SetVisible(bool visible) override;
    virtual void OnFinish(bool visible);
    void Fields(FieldList&) override;

protected:
    void Appear() override;

private:
    void EnableBodies(bool e);

    Ref<SceneObject> m_Transform;
    Vector3 m_Hidden, m_Visible; // local positions
    float m_Time = 0;            // of the slide, in twentieths of a second
    Refs<PhysicsBody> m_Colliders;
};

} // namespace game
