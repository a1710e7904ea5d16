#pragma once

#include "game/abilities/hints/arrow_hint.h"
#include "game/abilities/hints/looped_hint.h"

namespace game {
class CharacterBase;
class CharacterSnapperHolder;
} // namespace game

// The hints of the blood test and vaccination rooms.
namespace hospital {

class BloodCentrifugeSH;
class VaxxBotBehaviourModel;

// From a dragged blood sample to the centrifuge.
class BloodCentrifugeArrowHint final : public ArrowHint {
public:
    std::vector<Component*> GetChildren() override;
};

// From a dragged empty blood bottle to the robot.
class BloodSuckingBotFlaskHint final : public ArrowHint {
public:
    std::vector<Component*> GetChildren() override;
};

// From a dragged vaccine to the robot.
class VaccinationArrowHint final : public ArrowHint {
public:
    std::vector<Component*> GetChildren() override;
};

// From the heart of a dragged person to a chair.
class PatientArrowHint : public ArrowHint {
public:
    std::vector<Component*> GetChildren() override;
};

class BloodSuckingChairHint final : public PatientArrowHint {};
class VaccinationChairHint final : public PatientArrowHint {};

// Shows what goes into the centrifuge when it is tapped, until the first bottle is put in.
class BloodCentrifugeHint final : public ClickLoppedHint {
public:
    void EnableStep() override;
    void DisableStep() override;
    void Fields(FieldList&) override;

private:
    void OnFlaskSnapped();

    Ref<BloodCentrifugeSH> bloodCentrifuge;
};

// Shows that the vaccination robot, on whose root it sits, wants a vaccine. VaccinationRoom starts it.
class VaccinationVaccineHint final : public LoopedHint {};

// Starts the robot's hint once for each patient who has waited beside the idle robot for a while.
class VaccinationRoom final : public AdvancedSceneBehaviour {
public:
    void FrameStep() override;
    void CheckVaccineHint();
    // Returns the patient in the chair if the robot could protect them, but is idle and has no vaccine. Otherwise null.
    CharacterBase* CheckVaccineHintConditions() const;
    void Fields(FieldList&) override;

private:
    void FindVaccineHint();

    Ref<CharacterSnapperHolder> chair;
    float vaccineHintDelay = 5; // seconds
    Refs<CharacterBase> hintPlayedOnCharacters;
    Ref<LoopedHint> _cachedVaccineHint;
    float _vaccineHintTimer = 0; // seconds
    Ref<VaxxBotBehaviourModel> _cachedVaxBehaviour;
    double _nextSearchTime = 0; // game time
};

} // namespace hospital
