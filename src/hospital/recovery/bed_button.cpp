#include "hospital/recovery/bed_button.h"

#include "engine/basics/time.h"
#include "engine/motion/animator.h"
#include "game/characters/body/character_animator.h"
#include "game/characters/seats/character_seats.h"
#include "game/world/snap/snapper.h"

namespace hospital {

namespace {
constexpr float LongestTapSeconds = 0.5f;
constexpr int FramesAfterTap = 10;
} // namespace

FIELDS(BedAnimationOnButtton, InteractableObject, m_Anim, m_ParamTitle, m_Speed, m_LoopSoundPlayer, m_StopSoundPlayer,
       m_StopParticlePlayer, m_MovingDirection, m_NextDirection)
FIELDS(BedAnimationOnButttonWithSnapFactor, BedAnimationOnButtton, m_CharHolder, m_CharParamTitle)

// ---- the finger

void BedAnimationOnButtton::FirstFrameStep() {
    m_LoopSoundPlayer.Play(&Host());
    m_LoopSoundPlayer.Pause(!m_Pressed);
}

// The bed turns round here and not at the release: a tap can reach the end after the finger has gone.
void BedAnimationOnButtton::ActionDown(Vector3 mousePosition, int index) {
    InteractableObject::ActionDown(mousePosition, index);
    StopRoutines();
    m_StayTime = 0;
    if (m_NextDirection != MoveDirection::None) m_MovingDirection = std::exchange(m_NextDirection, MoveDirection::None);
    m_LoopSoundPlayer.Pause(false);
}

void BedAnimationOnButtton::ActionStay(Vector3 mousePosition) {
    InteractableObject::ActionStay(mousePosition);
    m_StayTime += Time::Delta();
    ProcessMovement();
}

void BedAnimationOnButtton::ActionUp(Vector3 mousePosition) {
    if (m_StayTime < LongestTapSeconds)
        StartRoutine(MoveAfterTap());
    else
        m_LoopSoundPlayer.Pause(true);
    InteractableObject::ActionUp(mousePosition);
}

void BedAnimationOnButtton::ActionCancel(Vector3 mousePosition) {
    m_LoopSoundPlayer.Pause(true);
    InteractableObject::ActionUp(mousePosition);
}

Routine BedAnimationOnButtton::MoveAfterTap() {
    for (int frame = 0; frame < FramesAfterTap; frame++) {
        ProcessMovement();
        co_yield NextFrame;
    }
    m_LoopSoundPlayer.Pause(true);
}

// ---- the motor

void BedAnimationOnButtton::ProcessMovement() {
    if (m_MovingDirection == MoveDirection::None) return;
    bool up = m_MovingDirection == MoveDirection::Up;
    if (up ? m_AnimValue < 1 : m_AnimValue > 0) return SetAnimFloatParam(up ? 1 : -1);
    StopMovement();
    ToggleMovingDirection(up ? MoveDirection::Down : MoveDirection::Up);
}

void BedAnimationOnButtton::SetAnimFloatParam(int dir) {
    m_AnimValue = Clamp01(m_AnimValue + static_cast<float>(dir) * m_Speed * Time::Delta());
    ShowPosition();
}

void BedAnimationOnButtton::StopMovement() {
    m_LoopSoundPlayer.Pause(true);
    m_StopSoundPlayer.Play(&Host());
    m_StopParticlePlayer.Play(nullptr, Host().Position());
}

void BedAnimationOnButtton::ToggleMovingDirection(MoveDirection dir) {
    m_MovingDirection = MoveDirection::None;
    m_NextDirection = dir;
}

bool BedAnimationOnButtton::ApplyState(const StateMicroSaveData& data) {
    auto* state = dynamic_cast<const FloatMicroSaveData*>(&data);
    if (!state) return false;
    m_AnimValue = state->ValueF;
    if (m_AnimValue >= 1) ToggleMovingDirection(MoveDirection::Down); // the direction isn't saved
    ShowPosition();
    return true;
}

void BedAnimationOnButtton::ShowPosition() {
    m_Anim->SetFloat(m_ParamTitle, m_AnimValue);
    AfterAnimProccess();
}

void BedAnimationOnButttonWithSnapFactor::AfterAnimProccess() {
    if (Snapper* patient = m_CharHolder->GetAnySnappedSnapper())
        patient->Run<CharacterAnimator>(
            [this](CharacterAnimator& animator) { animator.SetFloatParam(m_CharParamTitle, GetAnimValue()); });
}

COMPONENTS(BedAnimationOnButtton, BedAnimationOnButttonWithSnapFactor)

} // namespace hospital
