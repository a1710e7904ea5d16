#pragma once

#include "engine/ground/ground.h"
#include "services/elements/gui_element_base.h"

namespace services {

// Accepts touches through its collider while it is visible.
class GuiColliderBasedDock : public GuiFilterElementBase {
public:
    Ref<GroundCollider> m_Collider;

    void SetVisible(bool visible) override;
    void Fields(FieldList&) override;
};

// Slides in a little later than other docks, and accepts touches once it has arrived.
class GuiPhysicsBasedTweenDock : public GuiFilterElementBase {
public:
    Ref<SceneObject> m_Transform;
    Vector3 m_Hidden, m_Visible; // local positions
    float m_Time = 0;            // of the slide, in twentieths of a second
    Ref<GroundCollider> m_Collider;

    void SetVisible(bool visible) override;
    virtual void OnFinish(bool visible);
    void Fields(FieldList&) override;

protected:
    void Appear() override;
};

} // namespace services
