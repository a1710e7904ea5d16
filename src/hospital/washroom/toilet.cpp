#include "hospital/washroom/toilet.h"

#include "engine/motion/animator.h"
#include "engine/motion/particles.h"
#include "engine/objects/component_class.h"
#include "game/characters/body/character.h"
#include "game/world/landing/gravity_markers.h"
#include "game/world/physics/physics_body.h"

namespace hospital {
namespace {

constexpr float InstantSpeed = 1000;

} // namespace

FIELDS(Toilet, Simple2StateObjectWithActionDown, m_Animator, m_ColliderTop, m_OpenSoundPlayer, m_CloseSoundPlayer)
FIELDS(ToiletSHA, CharacterSnapperHolder, m_Toilet, m_FartSoundPlayer, m_ToiletFlushSoundPlayer, m_FlushParticles)
FIELDS(ToiletTrashCan, TrashCan, m_Toilet, m_SnapperHolder)
FIELDS(WcDoors, DoorsWithAnimation, m_EmboldenedDoor, m_SeethroughDoor, m_CharacterHolder, m_ToiletRedirector,
       m_ButtonActive)

void Toilet::SetOn(bool on, bool silent) {
    m_On = on;
    if (silent) m_Animator->SetTrigger(on ? "FastOpen" : "FastClose");
    m_Animator->SetBool("Open", on);
    m_Animator->m_Speed = silent ? InstantSpeed : 1;
    ColliderToggle(on);
    if (!silent) (on ? m_OpenSoundPlayer : m_CloseSoundPlayer).Play(&Host());
}

void Toilet::ColliderToggle(bool on) { m_ColliderTop->EnableBy(on, std::to_string(HashCode())); }

bool ToiletSHA::CanSnap(Snapper& snapper) { return m_Toilet->IsOn() && CharacterSnapperHolder::CanSnap(snapper); }

void ToiletSHA::PlayEffects(Snapper& snapper) {
    CharacterSnapperHolder::PlayEffects(snapper);
    m_FartSoundPlayer.Play(&Host());
}

void ToiletSHA::SnapSilent(Snapper& snapper) {
    CharacterSnapperHolder::SnapSilent(snapper);
    m_Toilet->ColliderToggle(false);
}

void ToiletSHA::Release(Snapper& snapper) {
    CharacterSnapperHolder::Release(snapper);
    m_ToiletFlushSoundPlayer.Play(&Host());
    m_FlushParticles->Play();
    m_Toilet->ColliderToggle(true);
}

bool ToiletTrashCan::CanSnap(Snapper& snapper) {
    return m_Toilet->IsOn() && !m_SnapperHolder->GetAnySnappedSnapper() && TrashCan::CanSnap(snapper);
}

void WcDoors::SetOn(bool on, bool silent) {
    DoorsWithAnimation::SetOn(on, silent);
    m_ButtonActive->SetActive(!on);
    bool isOpaque = !on && IsCharacterInside();
    if (!on) Embolden(isOpaque);
    m_ToiletRedirector->Host().SetActive(!isOpaque); // what is let go on the opaque door falls before it
}

bool WcDoors::IsCharacterInside() const {
    return m_CharacterHolder->GetAnySnappedSnapper() ||
           std::ranges::any_of(m_ToiletRedirector->GetRedirectTransform()->Children(),
                               [](const SceneObject* child) { return child->Get<Character>() != nullptr; });
}

void WcDoors::Embolden(bool on) {
    m_EmboldenedDoor->SetActive(on);
    m_SeethroughDoor->SetActive(!on);
}

COMPONENTS(Toilet, ToiletSHA, ToiletTrashCan, WcDoors)

} // namespace hospital
