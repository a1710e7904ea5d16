#include "game/characters/face/character_eyes.h"

#include "engine/basics/time.h"
#include "library/core/motion/blinking.h"
#include "library/core/show_only.h"

namespace game {

namespace {
constexpr size_t OpenFrame = 0, ClosedFrame = 1;
} // namespace

FIELDS(CharacterEyes, InteractableObject, m_Eyes, m_State, m_Frame)

void CharacterEyes::SetAnimationState(CharacterEyesState s) {
    m_State = s;
    if (s == CharacterEyesState::Auto)
        NextEyesFrame();
    else
        ShowFrame(s == CharacterEyesState::Closed ? ClosedFrame : OpenFrame);
}

void CharacterEyes::SetSick(bool value) {
    m_Sick = value;
    if (m_State == CharacterEyesState::Auto) NextEyesFrame();
}

void CharacterEyes::PhysicsStep() {
    if (m_State != CharacterEyesState::Auto) return;
    m_Time -= Time::PhysicsDelta;
    if (m_Time < 0) NextEyesFrame();
}

void CharacterEyes::NextEyesFrame() {
    m_Frame = m_Frame == OpenFrame ? ClosedFrame : OpenFrame;
    bool isUsual = m_Frame == (m_Sick ? ClosedFrame : OpenFrame);
    m_Time = isUsual ? RandomGazeSeconds() : RandomBlinkSeconds();
    ShowFrame(m_Frame);
}

void CharacterEyes::ShowFrame(size_t frame) {
    if (m_Eyes) ShowOnlyChild(*m_Eyes, static_cast<int>(frame));
}

COMPONENTS(CharacterEyes)

} // namespace game
