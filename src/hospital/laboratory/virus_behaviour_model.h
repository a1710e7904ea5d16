#pragma once

#include "engine/motion/clip_player.h"
#include "engine/motion/particles.h"
#include "game/characters/face/character_emotions.h"
#include "game/world/objects/behaviour_model_base.h"
#include "game/world/snap/snapper.h"
#include "game/world/snap/snapper_holder.h"
#include "library/values/text.h"

namespace hospital {

// The numbers are stored, and the names end those of clips, placement models and analytics events.
enum class VirusExperimentType : int32_t { Ice, Water, Electric };
ENUM_NAMES(VirusExperimentType, Ice, Water, Electric)

// Plays a germ's clips and particles: its idle life, or its reaction to an experiment.
class VirusEffector final : public AdvancedSceneBehaviour {
public:
    // Starts the clip at a random time and speed, so that two germs of one kind don't move in step.
    void SetAnimation(const std::string& anim);
    void Play(VirusExperimentType type);
    void Reset();

    void EnableStep() override;
    void Fields(FieldList&) override;

private:
    void ShowParticles(std::optional<VirusExperimentType> type);

    Ref<ClipPlayer> m_Animation;
    Refs<Particles> m_Particles;                       // by VirusExperimentType
    Vector2 m_RandomSpeed{1, 1}, m_RandomOffset{0, 1}; // ranges from x to y; the offset is a share of the clip
    std::string m_AnimationName = "Idle";
};

// Adds a germ's states in the experiment tank: "IdleIce", "IdleWater" and "IdleElectric".
class VirusBehaviourModel final : public StandardDynamicBehaviourModel {
public:
    VirusBehaviourModel();
    Snapper& GetSnapper() const { return *m_Snapper; }
    VirusEffector& GetEffector() const { return *m_Effector; }
    CharacterEmotionsBase& GetEmotionsBase() const { return *m_EmotionsBase; }
    void JoinExperiment(VirusExperimentType type) { CreatePlacementModel("Idle" + ToText(type), ""); }
    void Fields(FieldList&) override;

private:
    Ref<Snapper> m_Snapper;
    Ref<VirusEffector> m_Effector;
    Ref<CharacterEmotionsBase> m_EmotionsBase;
};

// Returns the face of the germ that `part` is a component of.
CharacterEmotionsBase& VirusFace(const Component& part);

} // namespace hospital
