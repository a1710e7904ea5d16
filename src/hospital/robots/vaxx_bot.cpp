#include "hospital/robots/vaxx_bot.h"

#include "engine/basics/scoped_value.h"
#include "engine/basics/time.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/motion/particles.h"
#include "game/characters/body/character.h"
#include "game/characters/body/character_animator.h"
#include "game/characters/health/character_virus_infection_manager.h"
#include "library/core/motion/animation_exts.h"
#include "library/core/motion/opti_moment_factor_animation.h"
#include "library/tweens/tweeners/color_tweeners.h"
#include "services/analytics/analytics.h"

namespace hospital {

FIELDS(VaxxBotTool, InteractableObject, m_ArmFillSprite, m_ArmFillAnimation, m_AllParticles, m_ColoredParticles,
       m_ArmTweenDuration, m_ActiveColors, m_DefaultColor, _currentColor)
FIELDS(VaxxBot, TreatmentBot, m_VaccinationTool)
FIELDS(VaxxBotSH, ExchangeableSnapperHolder, m_Robot, m_VaccinationTool, m_Particles, m_SnapSoundPlayer)

// ---- VaxxBotTool

Color VaxxBotTool::GetColorFromVirusType(VirusType type) const {
    auto found = std::ranges::find(m_ActiveColors, type, &HandShieldTypes::type);
    return found != m_ActiveColors.end() ? found->shieldColor : m_DefaultColor;
}

void VaxxBotTool::SetArmColor(VirusType type, bool fast) {
    Color target = GetColorFromVirusType(type);
    if (target == _currentColor) return;
    if (type != VirusType::None) m_ArmFillAnimation->SetF(0);
    _currentColor = target;
    TweenSpriteColor::Begin(m_ArmFillSprite->Host(), fast ? 0 : m_ArmTweenDuration, target);
}

void VaxxBotTool::Spray(bool value, float duration) {
    for (Ref<Particles> particles : m_AllParticles) Misc::EnableEmission(*particles, value);
    if (value) {
        for (Ref<Particles> particles : m_ColoredParticles) {
            Color color = _currentColor;
            color.a = Misc::GetStartColor(*particles).a;
            Misc::SetStartColor(*particles, color);
        }
    } else {
        SetArmColor(VirusType::None, true);
    }
    StopRoutines();
    StartRoutine(ArmFillAnimation(duration));
}

Routine VaxxBotTool::ArmFillAnimation(float duration) {
    for (float time = 0; time < duration;) {
        time += Time::Delta();
        m_ArmFillAnimation->SetF(Clamp01(time / duration));
        co_yield NextFrame;
    }
    m_ArmFillAnimation->SetF(1);
}

// ---- VaxxBotBehaviourModel

VaccineBottle* VaxxBotBehaviourModel::GetUsefulBottle() const {
    auto* bottle = GetBottle<VaccineBottle>();
    if (!bottle || bottle->GetLiquidFillRate() == 0) return nullptr;
    return !GetPatient() || HasAny(bottle->GetVirusType(), GetPossibleProtection()) ? bottle : nullptr;
}

VirusType VaxxBotBehaviourModel::GetPossibleProtection() const {
    CharacterVirusInfectionManager* health = GetPatient()->VirusManager();
    if (!health) return VirusType::None;
    VirusType known = health->GetInfectionMask() | health->GetProtectionMask();
    return CharacterVirusInfectionManager::GetExclusiveFlags(AllViruses, known);
}

// There is no use in wishing for a vaccine that doesn't exist.
bool VaxxBotBehaviourModel::IsPatientServed() const {
    return RobotBehaviourModel::IsPatientServed() || GetPossibleProtection() == VirusType::None;
}

bool VaxxBotBehaviourModel::LooksServed() const {
    CharacterVirusInfectionManager* health = GetPatient()->VirusManager();
    return health && health->GetProtectionMask() != VirusType::None;
}

bool VaxxBotBehaviourModel::ActionRequirementsPassed() {
    return GetHome() && GetPatient()->VirusManager() && RobotBehaviourModel::ActionRequirementsPassed();
}

// The player may have taken the bottle or the patient away during the delay.
void VaxxBotBehaviourModel::OnActionStart() {
    VaccineBottle* bottle = GetUsefulBottle();
    if (!bottle) return AbortAction();
    RobotBehaviourModel::OnActionStart();
    if (!GetPatient()) return;

    m_Draining = bottle;
    bottle->StartDrain(m_ActionDuration);
    GetBot<VaxxBot>()->GetVaccinationTool().Spray(true, m_ActionDuration);
    GetAnimator().SetMainAnimation("Vaccine");
}

void VaxxBotBehaviourModel::OnActionEnd() {
    VaccineBottle* bottle = TakeBottle(m_Draining, GetUsefulBottle());
    if (!bottle) return;
    RobotBehaviourModel::OnActionEnd();
    bottle->EndDrain();
    GetBot<VaxxBot>()->GetVaccinationTool().Spray(false, 0);
    if (Snapper* held = m_SnapperHolder->GetAnySnappedSnapper()) m_SnapperHolder->ForcedRelease(*held);
    // A save or a floor switch may have finalized the bottle already, and would now miss its fall.
    if (m_Finalizing) bottle->Run<BehaviourModelBase>([](BehaviourModelBase& model) { model.InstantFinalization(); });

    Character* patient = GetPatient();
    if (!patient) return;
    patient->VirusManager()->ToggleProtection(bottle->GetVirusType(), true);
    Analytics::instance().LogEvent("C_CharacterVaccinated");
}

void VaxxBotBehaviourModel::InstantFinalization() {
    ScopedValue finalizing(m_Finalizing, true);
    RobotBehaviourModel::InstantFinalization();
}

// ---- VaxxBotSH

void VaxxBotSH::SnapSilent(Snapper& snapper) {
    ExchangeableSnapperHolder::SnapSilent(snapper);
    m_Robot->GetBot()->SetEmo(ExpressionType::Null, false);
    if (auto* bottle = snapper.Get<VaccineBottle>(); bottle && bottle->GetLiquidFillRate() > 0)
        m_VaccinationTool->SetArmColor(bottle->GetVirusType(), false);
}

void VaxxBotSH::PlayEffects(Snapper& snapper) {
    ExchangeableSnapperHolder::PlayEffects(snapper);
    auto* bottle = snapper.Get<VaccineBottle>();
    if (!bottle) return;
    if (m_Robot->IsIn<RobotHomeIdlePlacementModel>()) {
        m_Robot->StartAction();
    } else if (bottle->GetLiquidFillRate() > 0) {
        m_Robot->GetBot()->SetEmo(ExpressionType::Positive, false);
        m_Particles.Play(&Host(), {0, 0, -1});
        m_SnapSoundPlayer.Play(&Host());
    }
}

void VaxxBotSH::Release(Snapper& snapper) {
    ExchangeableSnapperHolder::Release(snapper);
    m_VaccinationTool->SetArmColor(VirusType::None, false);
}

COMPONENTS(VaxxBot, VaxxBotTool, VaxxBotBehaviourModel, VaxxBotSH)

} // namespace hospital
