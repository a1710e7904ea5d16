/*
 * Lets the laptop and its chair drive each other. Sitting down or getting up makes the chair call
 * EnableParticles, which switches particles and sound and calls back into the chair for the
 * character's pose. Opening or closing the laptop takes the same path if someone is seated.
 */
#include "hospital/desk/laptop.h"

#include "engine/motion/particles.h"
#include "engine/objects/component_class.h"
#include "game/characters/body/character_animator.h"
#include "game/world/snap/snapper.h"
#include "library/core/motion/animation_exts.h"
#include "library/core/show_only.h"

namespace hospital {

FIELDS(Laptop, Simple2StateObjectWithActionDown, m_ChairSH, m_FoldedTransforms, m_Particle, m_OnSoundPlayer,
       m_CloseSoundPlayer, m_TypingSoundPlayer)
FIELDS(LaptopChairSH, CharacterSnapperHolder, m_Laptop, m_LaptopChairActiveSHA)

// A load may have started the typing already.
void Laptop::FirstFrameStep() {
    // The sound is started once and from then on only paused or resumed, so EnableParticles needs
    // no Play of its own.
    m_TypingSoundPlayer.Play(&Host());
    m_TypingSoundPlayer.Pause(!m_Typing);
}

void Laptop::SetOn(bool on, bool silent) {
    Simple2StateObjectWithActionDown::SetOn(on, silent);
    if (!silent) (on ? m_OnSoundPlayer : m_CloseSoundPlayer).Play(&Host());
    ShowOnly(m_FoldedTransforms, on ? 0 : 1);
    if (m_ChairSH->GetAnySnappedSnapper()) EnableParticles(on);
}

void Laptop::EnableParticles(bool value) {
    // Only starting depends on the open laptop; stopping goes through regardless. Someone who sits
    // down at a closed one begins to type when SetOn opens it.
    if (value && !m_On) return;
    m_Typing = value;
    m_ChairSH->EnableLaptopAnimation(value);
    Misc::EnableEmission(*m_Particle, value);
    m_TypingSoundPlayer.Pause(!value);
}

void LaptopChairSH::SnapSilent(Snapper& snapper) {
    // This must be set before EnableParticles, which calls back into EnableLaptopAnimation, and
    // that returns early without a snapper. Release clears it last for the same reason.
    _currentSnapper = &snapper;
    m_Laptop->EnableParticles(true);
    CharacterSnapperHolder::SnapSilent(snapper);
}

void LaptopChairSH::Release(Snapper& snapper) {
    m_Laptop->EnableParticles(false);
    CharacterSnapperHolder::Release(snapper);
    _currentSnapper = nullptr;
}

void LaptopChairSH::EnableLaptopAnimation(bool value) {
    if (!_currentSnapper) return;
    const std::string& typing = m_LaptopChairActiveSHA->m_StateName.at(0);
    _currentSnapper->Run<CharacterAnimator>([&](CharacterAnimator& animator) { animator.SetBoolParam(typing, value); });
}

COMPONENTS(Laptop, LaptopChairSH)

} // namespace hospital
