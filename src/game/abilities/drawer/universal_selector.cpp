#include "game/abilities/drawer/universal_selector.h"

#include "engine/objects/component_class.h"
#include "game/abilities/drawer/universal_selector_parts.h"
#include "game/abilities/drawer/universal_selector_view.h"
#include "game/world/physics/physics_shapes.h"

namespace game {

FIELDS(UniversalSelectorBase, InteractableObject, m_CloseTime, m_PanelTransform, m_DragTransform)

void UniversalSelectorBase::FirstFrameStep() {
    m_ActiveView = nullptr;
    m_Views = {};
    SelectorClosed();
}

void UniversalSelectorBase::FrameStep() {
    if (m_ActiveView) m_ActiveView->Process();
}

void UniversalSelectorBase::PhysicsStep() {
    if (m_ActiveView) m_ActiveView->FixedProcess();
}

void UniversalSelectorBase::DisableStep() {
    try {
        SelectorClosed();
    } catch (const std::exception&) { // while the scene is unloaded, the panel may be gone already
    }
}

void UniversalSelectorBase::ActionDown(Vector3 mousePosition, int index) {
    if (m_ActiveView) m_ActiveView->ActionDown(mousePosition, index);
}

void UniversalSelectorBase::ActionStay(Vector3 mousePosition) {
    if (m_ActiveView) m_ActiveView->ActionStay(mousePosition);
}

void UniversalSelectorBase::ActionUp(Vector3 mousePosition) {
    if (m_ActiveView) m_ActiveView->ActionUp(mousePosition);
}

void UniversalSelectorBase::SelectorOpening() {
    m_Opened = true;
    SetPanel(true);
}

void UniversalSelectorBase::TogglePanel() {
    bool open = !m_Opened;
    if (open && m_ActiveView) m_ActiveView->RefreshEntitiesPositions(true);
    if (open)
        SelectorOpening();
    else
        SelectorClosing();
    RunChilds<UniversalSelectorPanelTween>([&](UniversalSelectorPanelTween& tween) {
        tween.TweenPanel(open, [this, open] {
            if (open)
                SelectorOpened();
            else
                SelectorClosed();
        });
    });
    RefreshTimeToClose();
}

void UniversalSelectorBase::OpenPanel() {
    if (!m_Opened) TogglePanel();
}

void UniversalSelectorBase::ClosePanel() {
    if (m_Opened) TogglePanel();
}

void UniversalSelectorBase::SetView(int v) {
    m_ActiveView = nullptr;
    int index = 0;
    for (Ref<UniversalSelectorView> view : m_Views) {
        bool chosen = index++ == v;
        if (chosen) m_ActiveView = view;
        view->SetVisible(chosen);
    }
}

void UniversalSelectorBase::WindowDisplace(float dx, float dy) {
    if (m_ActiveView) m_ActiveView->Drag({dx, dy});
}

void UniversalSelectorBase::ResetWindowPosition() {
    if (m_ActiveView) m_ActiveView->ResetWindowPosition();
}

void UniversalSelectorBase::OrthoSizeChanged() {
    RunChilds<PhysicsPolygon>([](PhysicsPolygon& polygon) { polygon.ConvertPolygon(); });
}

COMPONENTS(UniversalSelectorBase)

} // namespace game
