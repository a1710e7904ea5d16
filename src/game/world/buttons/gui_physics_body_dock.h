#pragma once

#include "game/things/physics/physics_body.h"
#include "services/elements/gui_element_base.h"

namespace game {

// Slides what stands in the world before the camera in and out, as the interface's elements do. Its touch shapes work
// only once it has arrived.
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
    Vector3 m_Hidden, m_Visible; // local places
    float m_Time = 0;            // of the slide, in twentieths of a second
    Refs<PhysicsBody> m_Colliders;
};

} // namespace game
