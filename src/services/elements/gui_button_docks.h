#pragma once

#include "engine/interface/button.h"
#include "services/elements/gui_element_base.h"

namespace services {

// A dock whose button can be pressed while it is visible.
class GuiButtonBaseDock : public GuiFilterElementBase {
public:
    Ref<Button> m_Button;

    void SetVisible(bool visible) override;
    void Fields(FieldList&) override;
};

// Slides between two positions; its button can be pressed once it has arrived.
class GuiButtonBasedTweenDock : public GuiButtonBaseDock {
public:
    Ref<SceneObject> m_Transform;
    Vector3 m_Hidden, m_Visible; // local positions
    float m_Time = 0;            // of the slide, in twentieths of a second

    void SetVisible(bool visible) override;
    void Fields(FieldList&) override;

protected:
    void Appear() override;
};

// A button whose first child shrinks while it is pressed.
class GuiScaleButton : public Button {
public:
    void OnDown(const Pointer& pointer) override;
    void OnUp(const Pointer& pointer) override;

private:
    void ScaleTo(float scale) const;
};

} // namespace services
