/*
 * Turns touch events into presses of a world-space button. ActionDown starts a press, ActionStay
 * follows the finger or counts towards a long press, and ActionUp or ActionCancel ends it.
 * Crossing the button's edge calls the virtual TouchEnters and TouchExits, which share m_Inside
 * and to which the derived buttons add sound, scale and pictures. Do is the action itself, left to
 * subclasses.
 */
#include "game/world/buttons/push_button.h"

#include "engine/basics/time.h"
#include "engine/interface/interface.h"
#include "game/base/sounds/sound_lists.h"
#include "game/world/input/input_manager.h"
#include "game/world/physics/physics_body.h"
#include "library/core/show_only.h"
#include "library/tweens/tweeners/transform_tweeners.h"

namespace game {

static constexpr float LongPress = 0.35f; // seconds
static constexpr float ScaleSeconds = 0.1f;

FIELDS(PushUpInsideInteractableBase, InteractableObject, m_SingleSystemicTouch, m_IgnoreChekingInside, m_ChangesScreen)
FIELDS(PushUpInsideScaleButton, PushUpInsideInteractableBase, m_MaxScale, m_MinScale, m_GraphicsTransform,
       m_AudioPlayer)
FIELDS(PushUpInsideDoubleImageButton, PushUpInsideInteractableBase, m_IdleTransform, m_PressedTransform)

void PushUpInsideInteractableBase::ActionDown(Vector3 mousePosition, int index) {
    m_Pressed = true;
    // This sets m_Inside, so the effects aren't repeated by the next RefreshInside while the
    // finger stays on the button.
    TouchEnters(mousePosition);
    m_TimePressed = 0;
    m_Finger = index;
}

void PushUpInsideInteractableBase::ActionStay(Vector3 mousePosition) {
    // Time is counted only for long-press buttons, so for the others the LongPress test in
    // ActionUp never holds.
    if (!m_IgnoreChekingInside) return RefreshInside(mousePosition);
    if (m_TimePressed >= LongPress) return;
    m_TimePressed += Time::Delta();
    // Do runs just on the call that crosses the limit: from 0.34 with a delta of 0.02 the time
    // becomes 0.36 and triggers, and the next call returns at the test above.
    if (m_TimePressed < LongPress) return;
    Do();
    TouchExits({});
}

void PushUpInsideInteractableBase::ActionUp(Vector3 mousePosition) {
    m_Pressed = false;
    // The long press has already called Do and TouchExits, so lifting the finger must not repeat
    // them.
    if (m_TimePressed >= LongPress) return;
    RefreshInside(mousePosition);
    // If the finger is outside, RefreshInside has already called TouchExits. With
    // m_IgnoreChekingInside an early release goes on and triggers wherever the finger is.
    if (!m_Inside && !m_IgnoreChekingInside) return;
    bool isAlone = !m_SingleSystemicTouch || !InputManager::Instance || InputManager::Instance->GetTouchCount() == 0;
    // The claim is made last, so a press refused because of another finger claims nothing.
    if (isAlone && (!m_ChangesScreen || Interface::ClaimScreenChange(m_Finger))) Do();
    TouchExits(mousePosition);
}

void PushUpInsideInteractableBase::ActionCancel(Vector3 mousePosition) {
    m_Pressed = false;
    if (m_Inside) TouchExits(mousePosition);
}

void PushUpInsideInteractableBase::RefreshInside(Vector3 p) {
    bool inside = CalcIsInside(p);
    if (inside == m_Inside) return;
    if (inside)
        TouchEnters(p);
    else
        TouchExits(p);
    // Keeps the state right even if an override doesn't call the base method that sets it.
    m_Inside = inside;
}

bool PushUpInsideInteractableBase::CalcIsInside(Vector3 p) const {
    bool inside = false;
    // One touched body of type Click is enough; bodies of other types don't count.
    RunChilds<PhysicsBody>(
        [&](PhysicsBody& body) { inside |= body.GetBodyType() == PhysicsBodyType::Click && body.Collides(p.XY()); });
    return inside;
}

PushUpInsideScaleButton::PushUpInsideScaleButton()
    : m_AudioPlayer(PickSounds::Plastic) {
    m_AudioPlayer.m_Gui = true;
}

void PushUpInsideScaleButton::Scale(float to) { TweenLocalScale::Begin(Host(), ScaleSeconds, Vector3(to, to, to)); }

void PushUpInsideScaleButton::TouchEnters(Vector3 p) {
    PushUpInsideInteractableBase::TouchEnters(p);
    m_AudioPlayer.Play(nullptr);
    SwitchGraphics(1);
    Scale(m_MinScale);
}

void PushUpInsideScaleButton::TouchExits(Vector3 p) {
    PushUpInsideInteractableBase::TouchExits(p);
    SwitchGraphics(0);
    Scale(m_MaxScale);
}

void PushUpInsideScaleButton::SwitchGraphics(int g) {
    if (m_GraphicsTransform) ShowOnlyChild(*m_GraphicsTransform, g);
}

void PushUpInsideDoubleImageButton::Show(bool pressed) {
    if (m_IdleTransform) m_IdleTransform->SetActive(!pressed);
    if (m_PressedTransform) m_PressedTransform->SetActive(pressed);
}

void PushUpInsideDoubleImageButton::TouchEnters(Vector3 p) {
    PushUpInsideInteractableBase::TouchEnters(p);
    Show(true);
}

void PushUpInsideDoubleImageButton::TouchExits(Vector3 p) {
    PushUpInsideInteractableBase::TouchExits(p);
    Show(false);
}

} // namespace game
