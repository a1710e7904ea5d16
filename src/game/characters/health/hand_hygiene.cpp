#include "game/characters/health/hand_hygiene.h"

#include "engine/basics/time.h"
#include "engine/motion/clip_player.h"
#include "engine/motion/particles.h"
#include "game/characters/body/character_flags.h"
#include "game/characters/mounts/hand_trigger.h"
#include "game/world/objects/object_base.h"
#include "library/core/motion/animation_exts.h"

namespace game {

FIELDS(CharacterHandsDisinfect, InteractableObject, m_HandTrigger, m_DisinfectionDuration, m_ParticleDisinfection)
FIELDS(Sanitizer, InteractableObject, _soundLoopPlayer, _animation, _particlesRootTransform)

// ---- CharacterHandsDisinfect

void CharacterHandsDisinfect::Disinfect() {
    m_DisinfectionTime = m_DisinfectionDuration;
    ApplyDisinfection(true);
}

void CharacterHandsDisinfect::ApplyDisinfection(bool on) {
    m_IsDisinfected = on;
    if (m_ParticleDisinfection) Misc::EnableEmission(*m_ParticleDisinfection, on);
    auto* character = Get<ObjectBase>(In::Above);
    if (!character) return;
    if (m_HandTrigger->IsRight())
        SetFlag<VirusSafeRightHandProperty>(*character, on);
    else
        SetFlag<VirusSafeLeftHandProperty>(*character, on);
}

void CharacterHandsDisinfect::FrameStep() {
    if (!m_IsDisinfected) return;
    m_DisinfectionTime -= Time::Delta();
    if (m_DisinfectionTime <= 0) ApplyDisinfection(false);
}

StatePtr CharacterHandsDisinfect::GetState() {
    return m_DisinfectionTime > 0 ? std::make_shared<FloatMicroSaveData>(m_DisinfectionTime) : nullptr;
}

bool CharacterHandsDisinfect::ApplyState(const StateMicroSaveData& data) {
    auto* state = dynamic_cast<const FloatMicroSaveData*>(&data);
    if (!state) return false;
    m_DisinfectionTime = state->ValueF;
    ApplyDisinfection(true);
    return true;
}

// ---- the spray

void Sanitizer::FirstFrameStep() {
    _soundLoopPlayer.Play(&Host());
    _soundLoopPlayer.Pause(!m_Pressed);
}

void Sanitizer::ActionDown(Vector3 mousePosition, int index) {
    InteractableObject::ActionDown(mousePosition, index);
    Spray(true);
}

void Sanitizer::ActionUp(Vector3 mousePosition) {
    InteractableObject::ActionUp(mousePosition);
    Spray(false);
}

void Sanitizer::Spray(bool on) {
    _soundLoopPlayer.Pause(!on);
    if (on) {
        _animation->Play();
    } else {
        _animation->Stop();
        _animation->Sample();
    }
    _particlesRootTransform->ForEach<Particles>(In::Below, [on](Particles& mist) { Misc::EnableEmission(mist, on); });
}

void SanitizerFakeMount::Refresh() {
    for (Ref<ObjectBase> character : m_Characters)
        Misc::RunChilds<CharacterHandsDisinfect>(character, [](CharacterHandsDisinfect& hand) { hand.Disinfect(); });
}

COMPONENTS(CharacterHandsDisinfect, Sanitizer, SanitizerFakeMount)

} // namespace game
