#include "game/screens/map/map_click_collider.h"

#include "engine/interface/interface.h"
#include "engine/objects/component_class.h"
#include "engine/records/fields.h"
#include "library/core/motion/tween_entities.h"

namespace game {

static constexpr float PressSeconds = 0.1f, ReleaseSeconds = 0.2f;

FIELDS(MapClickCollider, AdvancedSceneBehaviour, m_ScaleTransform, m_MinScale, m_MaxScale)

void MapClickCollider::CreationStep() {
    if (m_ScaleTransform) m_ScaleTransform->SetLocalScale({m_MaxScale, m_MaxScale, m_MaxScale});
}

void MapClickCollider::ScaleTo(float scale, float seconds) const {
    if (!m_ScaleTransform) return;
    TweenAdaptive::Begin(*m_ScaleTransform).New<LocalScaleTA>().Set({scale, scale, scale}, seconds).Next().Go();
}

void MapClickCollider::Press() {
    m_Pressed = true;
    ScaleTo(m_MinScale, PressSeconds);
}

void MapClickCollider::UnPress() {
    if (std::exchange(m_Pressed, false)) ScaleTo(m_MaxScale, ReleaseSeconds);
}

bool MapClickCollider::IsBehindEventObject() const {
    return Interface::IsOverElement(m_Finger) || Interface::Selected();
}

void MapClickCollider::OnDown(const Pointer& pointer) {
    m_Finger = pointer.finger;
    if (!IsBehindEventObject()) Press();
}

void MapClickCollider::OnUp(const Pointer&) {
    if (!m_Pressed) return;
    UnPress();
    if (!IsBehindEventObject() && Interface::ClaimScreenChange(m_Finger)) Do();
}

void MapClickCollider::FrameStep() {
    if (m_Pressed && IsBehindEventObject()) UnPress();
}

COMPONENTS(MapClickCollider)

} // namespace game
