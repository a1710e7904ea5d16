/*
 * Turns pointer events into clicks and a pressed look. Each finger has one bit in a mask of
 * fingers that are down and one in a mask of fingers that are over the button, and Show derives
 * the look from both after every change.
 */
#include "engine/interface/button.h"

#include "engine/interface/interface.h"
#include "engine/interface/sprite_graphic.h"
#include "engine/objects/component_class.h"

namespace engine {

FIELDS(Button, Component, m_Interactable, m_ChangesScreen, m_PressedSprite, m_OnClick)

static constexpr Color PressedTint{0.82f, 0.82f, 0.82f, 1};

// Involves no finger, so it makes no claim to a screen change; OnClick does that first.
void Button::Click() {
    if (!m_Interactable) return;
    m_Clicked();
    m_OnClick();
}

void Button::OnClick(const Pointer& pointer) {
    if (m_Interactable && (!m_ChangesScreen || Interface::ClaimScreenChange(pointer.finger))) Click();
}

void Button::OnDown(const Pointer& pointer) { m_Down |= 1u << pointer.finger, Show(); }
void Button::OnUp(const Pointer& pointer) { m_Down &= ~(1u << pointer.finger), Show(); }
void Button::OnEnter(const Pointer& pointer) { m_Over |= 1u << pointer.finger, Show(); }
void Button::OnExit(const Pointer& pointer) { m_Over &= ~(1u << pointer.finger), Show(); }

// Prepares the pressed sprite, so that a press shows without delay.
void Button::EnableStep() {
    if (m_PressedSprite) m_PressedSprite->Prepare();
}

void Button::DisableStep() {
    // Cleared before Show, so that the normal look returns and no press carries over to the next
    // enabling.
    m_Down = m_Over = 0;
    Show();
}

void Button::Show() const {
    // One finger must be both down and over: finger 0 down and finger 1 over give 1 & 2 = 0, so
    // nothing shows as pressed.
    bool pressed = m_Interactable && (m_Down & m_Over);
    if (auto* picture = Get<SpriteGraphic>(); picture && m_PressedSprite)
        picture->m_OverrideSprite = pressed ? m_PressedSprite : nullptr;
    else if (auto* element = Get<Graphic>())
        element->m_Tint = pressed ? PressedTint : Color();
}

COMPONENTS(Button)

} // namespace engine
