#pragma once

#include "engine/motion/animator.h"
#include "engine/motion/clip_player.h"
#include "hospital/television/countdown.h"
#include "library/core/advanced_scene_behaviour.h"

namespace hospital {

// The figure of a patient. VaccinationGameHole makes it a child of its holder.
class VaccinationGameCharacter final : public AdvancedSceneBehaviour {
public:
    void MakeSick(bool sick) { m_Animator->SetBool("Sick", sick); }
    void Heal();
    void Reset();
    void Fields(FieldList&) override;

private:
    Ref<Animator> m_Animator;
    Refs<ClipPlayer> m_ShieldAnimations;
};

// A patient's picture in the score row.
class VaccinationGameIcon final : public AdvancedSceneBehaviour {
public:
    void Heal() { SetChecked(true); }
    void Reset() { SetChecked(false); }
    void Fields(FieldList&) override;

private:
    void SetChecked(bool checked);

    Ref<SceneObject> m_Unchecked, m_Checked;
};

// One patient of a round. Its object stands in the score row.
class VaccinationGameTarget final : public AdvancedSceneBehaviour {
public:
    void FrameStep() override;
    // Called when the patient enters or leaves a hole.
    void Toasting(bool inHole);
    void Heal();
    void Reset();
    VaccinationGameCharacter& GetCharacter() const { return *m_Character; }
    bool IsBusy() const { return m_Busy; }
    bool IsHealed() const { return m_Healed; }
    void Fields(FieldList&) override;

private:
    Ref<VaccinationGameIcon> m_Icon;
    Ref<VaccinationGameCharacter> m_Character;
    float m_HealDelay = 0.25f; // real seconds until the shields appear
    bool m_Healed = false;
    bool m_Busy = false;
    Countdown m_ShieldTimer;
};

class VaccinationGameTargetPool final : public AdvancedSceneBehaviour {
public:
    static constexpr size_t RoundSize = 7;

    // Shows the round's patients in the score row, in random order.
    void Fill();
    // Returns a patient who is neither in a hole nor healed, or null.
    VaccinationGameTarget* GetRandom() const;
    size_t HealedCount() const;
    void Reset();
    void Fields(FieldList&) override;

private:
    Refs<VaccinationGameTarget> m_SelectionPool;
    Refs<SceneObject> m_Positions;
};

} // namespace hospital
