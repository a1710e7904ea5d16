#include "hospital/laboratory/virus_behaviour_model.h"

#include "engine/objects/component_class.h"
#include "hospital/laboratory/virus_placement_models.h"

namespace hospital {
namespace {

constexpr const char* IdleClip = "Idle";

float RandomIn(Vector2 range) { return Random::Game().Between(range.x, range.y); }

} // namespace

FIELDS(VirusEffector, AdvancedSceneBehaviour, m_Animation, m_Particles, m_RandomSpeed, m_RandomOffset, m_AnimationName)
FIELDS(VirusBehaviourModel, StandardDynamicBehaviourModel, m_Snapper, m_Effector, m_EmotionsBase)

void VirusEffector::EnableStep() {
    if (m_AnimationName != IdleClip) SetAnimation(m_AnimationName);
}

void VirusEffector::SetAnimation(const std::string& anim) {
    m_AnimationName = anim;
    m_Animation->CrossFade(anim);
    if (ClipState* state = m_Animation->State(anim)) {
        state->m_Speed = RandomIn(m_RandomSpeed);
        state->SetNormalizedTime(RandomIn(m_RandomOffset));
    }
}

void VirusEffector::Play(VirusExperimentType type) {
    SetAnimation("Experiment" + ToText(type));
    ShowParticles(type);
}

void VirusEffector::Reset() {
    m_AnimationName = IdleClip;
    if (m_Animation) m_Animation->Play(IdleClip); // null while the germ is being destroyed
    ShowParticles({});
}

void VirusEffector::ShowParticles(std::optional<VirusExperimentType> type) {
    for (size_t i = 0; i < m_Particles.size(); i++)
        if (m_Particles[i]) m_Particles[i]->Host().SetActive(type == static_cast<VirusExperimentType>(i));
}

VirusBehaviourModel::VirusBehaviourModel() {
    Add("IdleIce", Creates<VirusIdleIcePlacementModel>());
    Add("IdleWater", Creates<VirusIdleWaterPlacementModel>());
    Add("IdleElectric", Creates<VirusIdleElectricPlacementModel>());
    Add("IdleAfterSnap", Creates<VirusIdleAfterSnapPlacementModel>());
}

CharacterEmotionsBase& VirusFace(const Component& part) { return part.Get<VirusBehaviourModel>()->GetEmotionsBase(); }

COMPONENTS(VirusEffector, VirusBehaviourModel)

} // namespace hospital
