#include "game/abilities/drawer/universal_selector_parts.h"

#include "engine/objects/component_class.h"
#include "game/abilities/drawer/universal_selector.h"

namespace game {

namespace {
constexpr float ItemHeight = 5; // units
}

FIELDS(UniversalSelectorEntityBase, AdvancedSceneBehaviour, m_Width)
FIELDS(UniversalSelectorViewButton, PushUpInsideScaleButton, m_Base, m_Selected, m_NotSelected, m_Icon,
       m_SelectedIconDisplace)
FIELDS(UniversalSelectorPanelTween, AdvancedSceneBehaviour, m_ShowPosition, m_HidePosition, m_Panel, m_PanelTween)

bool UniversalSelectorEntityBase::CanSelect(Vector3 p) const {
    Vector3 corner = Host().Position();
    return p.y < corner.y && p.y > corner.y - ItemHeight && p.x > corner.x &&
           p.x < corner.x + m_Width * Host().Scale().x;
}

void UniversalSelectorEntityBase::Move(float x, int) {
    m_Position = {x, 0, 0};
    FinalizeMove();
}

void UniversalSelectorViewButton::SetSelected(bool a) {
    m_Selected->SetActive(a);
    m_NotSelected->SetActive(!a);
    m_Icon->SetLocalPosition(a ? m_SelectedIconDisplace : Vector3());
}

void UniversalSelectorPanelTween::TweenPanel(bool, const Action<>& callback) {
    if (callback) callback();
}

COMPONENTS(UniversalSelectorEntityBase, UniversalSelectorViewButton, UniversalSelectorPanelTween)

} // namespace game
