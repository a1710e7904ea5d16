#pragma once

#include "engine/motion/particles.h"
#include "game/characters/health/virus_type.h"
#include "hospital/television/tv_game.h"
#include "library/core/motion/opti_two_state_animation.h"

namespace hospital {

// The picture of one illness's germ.
class TVGameVirus final : public AdvancedSceneBehaviour {
public:
    void CloseEyes(bool value);
    VirusType GetColorIndex() const { return m_Color; }
    void Fields(FieldList&) override;

private:
    VirusType m_Color = VirusType::Orange;
    Ref<SceneObject> m_EyesDestroy, m_EyesIdle;
};

// A target that shows one of its viruses, chosen anew at each spawn. `silent` skips animation, particles and sound.
class TVGameBlock : public AdvancedSceneBehaviour {
public:
    void FirstFrameStep() override;
    virtual void Spawn(bool silent);
    // Hides the block. Unless silent, it also runs the game's win test.
    virtual void Destroy(bool silent);
    virtual void Toggle(bool on, bool silent) { m_Animator->Play(on, silent); }
    // Returns None once the virus was destroyed.
    VirusType GetColorIndex() const { return m_CurrentVirus ? m_CurrentVirus->GetColorIndex() : VirusType::None; }
    void Fields(FieldList&) override;

private:
    void ShowOnly(const TVGameVirus* shown);

    Refs<TVGameVirus> m_Viruses;
    Ref<TVGameBase> m_Manager;
    Ref<OptiTwoStateAnimation> m_Animator; // false: gone; true: shown
    Ref<Particles> m_Particles;
    Ref<TVGameVirus> m_CurrentVirus;
};

} // namespace hospital
