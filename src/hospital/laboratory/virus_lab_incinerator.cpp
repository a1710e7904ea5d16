#include "hospital/laboratory/virus_lab_incinerator.h"

#include "engine/motion/clip_player.h"
#include "engine/objects/component_class.h"
#include "game/world/registry/project_misc.h"
#include "library/core/motion/animation_exts.h"
#include "services/analytics/analytics.h"

namespace hospital {
namespace {

constexpr const char* IdleClip = "IncinerateIdleAnimation";
constexpr const char* WorkClip = "IncinerateAnimation";

} // namespace

FIELDS(VirusLabIncinerator, VirusSnapperHolder, m_Fire, m_Animation, m_ExplosionPosition, m_DestroySoundPlayer,
       m_ExplosionSoundPlayer)
OPERATIONS(VirusLabIncinerator, VirusSnapperHolder, Effects)

void VirusLabIncinerator::FirstFrameStep() {
    m_DestroySoundPlayer.Play(&Host());
    m_DestroySoundPlayer.Pause(true);
}

// Particles below an inactive object weren't reached when the floor was left, so they are stopped here.
void VirusLabIncinerator::EnableStep() {
    SetWorking(false);
    m_Animation->Play(IdleClip);
}

void VirusLabIncinerator::SetWorking(bool working) {
    _isWorking = working;
    m_DestroySoundPlayer.Pause(!working);
    if (m_Fire) Misc::EnableEmission(*m_Fire, working); // null while the steamer is being destroyed
}

void VirusLabIncinerator::PlayEffects(Snapper& snapper) {
    VirusSnapperHolder::PlayEffects(snapper);
    React(snapper, ExpressionType::Open);
    snapper.Get<Virus>()->EnableCollider(false);
    SetWorking(true);
    StartClip(*m_Animation, WorkClip);
    Analytics::instance().LogEvent("C_Lab_BacteriaBoiled");
}

void VirusLabIncinerator::Effects() {
    if (Virus* virus = GetVirus()) {
        Explode(m_ExplosionPosition->Position() + InFront);
        m_ExplosionSoundPlayer.Play(&Host());
        ProjectMisc::SafeDestroyObject(&virus->Host());
        virus->Host().SetActive(false); // it lives until the frame's end, and the idle clip restores its size
    }
    SetWorking(false);
    m_Animation->Play(IdleClip);
}

void VirusLabIncinerator::ResetProcess() {
    if (Virus* virus = GetVirus()) ProjectMisc::SafeDestroyObject(&virus->Host(), true);
    SetWorking(false);
}

void VirusLabIncinerator::PreSave() {
    ResetProcess();
    m_Animation->Play(IdleClip);
}

COMPONENTS(VirusLabIncinerator)

} // namespace hospital
