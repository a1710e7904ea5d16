#include "hospital/hints/treatment_hints.h"

#include "engine/basics/time.h"
#include "engine/objects/world.h"
#include "game/characters/body/character.h"
#include "game/characters/health/character_virus_infection_manager.h"
#include "game/characters/mounts/chest_triggers.h"
#include "game/characters/seats/character_seats.h"
#include "game/world/drag/drag_objects_sorting_manager.h"
#include "hospital/laboratory/blood_bottle.h"
#include "hospital/laboratory/blood_centrifuge.h"
#include "hospital/robots/vaxx_bot.h"

namespace hospital {

namespace {
constexpr double SecondsBetweenSearches = 1;

template <class T>
std::vector<T*> Dragged() {
    auto sorting = DragObjectsSortingManager::Instance;
    return sorting ? sorting->GetDraggingTransform()->All<T>(In::ActiveBelow) : std::vector<T*>();
}

template <class Bottle>
std::vector<Component*> DraggedBottles(bool filled) {
    std::vector<Component*> bottles;
    for (Bottle* bottle : Dragged<Bottle>())
        if ((bottle->GetLiquidFillRate() > 0) == filled) bottles.push_back(bottle);
    return bottles;
}

bool CanBeVaccinated(CharacterBase* character) {
    auto* health = character ? character->Get<CharacterVirusInfectionManager>() : nullptr;
    return health && (health->GetInfectionMask() | health->GetProtectionMask()) == VirusType::None;
}

bool HoldsVaccine(const VaxxBotBehaviourModel& robot) {
    auto* bottle = robot.GetBottle<VaccineBottle>();
    return bottle && bottle->GetLiquidFillRate() > 0;
}
} // namespace

FIELDS(BloodCentrifugeHint, ClickLoppedHint, bloodCentrifuge)
FIELDS(VaccinationRoom, AdvancedSceneBehaviour, chair, vaccineHintDelay)

// ---- arrows

std::vector<Component*> BloodCentrifugeArrowHint::GetChildren() { return DraggedBottles<BloodBottle>(true); }
std::vector<Component*> BloodSuckingBotFlaskHint::GetChildren() { return DraggedBottles<BloodBottle>(false); }
std::vector<Component*> VaccinationArrowHint::GetChildren() { return DraggedBottles<VaccineBottle>(true); }

std::vector<Component*> PatientArrowHint::GetChildren() {
    std::vector<Component*> hearts;
    for (auto* patient : Dragged<CharacterVirusInfectionManager>())
        patient->RunChilds<CharacterHeartTrigger>(
            [&hearts](CharacterHeartTrigger& heart) { hearts.push_back(&heart); });
    return hearts;
}

// ---- BloodCentrifugeHint

void BloodCentrifugeHint::EnableStep() {
    bloodCentrifuge->OnFlaskSnapped += {this, &BloodCentrifugeHint::OnFlaskSnapped};
}

void BloodCentrifugeHint::DisableStep() {
    if (bloodCentrifuge) bloodCentrifuge->OnFlaskSnapped -= {this, &BloodCentrifugeHint::OnFlaskSnapped};
    ClickLoppedHint::DisableStep();
}

void BloodCentrifugeHint::OnFlaskSnapped() {
    hintLoop().StopHint();
    hintLoop().FinalizeHint();
}

// ---- VaccinationRoom

void VaccinationRoom::FrameStep() {
    if (_cachedVaccineHint)
        CheckVaccineHint();
    else if (Time::Now() >= _nextSearchTime)
        FindVaccineHint();
}

// The robot comes with the save, and may be on another floor or in the selection bar.
void VaccinationRoom::FindVaccineHint() {
    _nextSearchTime = Time::Now() + SecondsBetweenSearches;
    _cachedVaccineHint = World::FindFirst<VaccinationVaccineHint>();
    if (_cachedVaccineHint) _cachedVaxBehaviour = _cachedVaccineHint->Get<VaxxBotBehaviourModel>();
}

CharacterBase* VaccinationRoom::CheckVaccineHintConditions() const {
    CharacterBase* character = chair->snappedCharacter();
    bool robotWaits = _cachedVaxBehaviour && _cachedVaxBehaviour->IsIn<RobotHomeIdlePlacementModel>() &&
                      !HoldsVaccine(*_cachedVaxBehaviour);
    return robotWaits && chair->SnappedCount.value() == 1 && CanBeVaccinated(character) ? character : nullptr;
}

void VaccinationRoom::CheckVaccineHint() {
    HintLoop& hint = _cachedVaccineHint->hintLoop();
    CharacterBase* patient = CheckVaccineHintConditions();
    if (!patient) {
        if (hint.IsActive()) hint.StopHint();
        _vaccineHintTimer = 0;
        return;
    }
    auto isPatient = [patient](Ref<CharacterBase> known) { return known.Get() == patient; };
    if (hint.IsActive() || std::ranges::any_of(hintPlayedOnCharacters, isPatient)) return;
    _vaccineHintTimer += Time::Delta();
    if (_vaccineHintTimer < vaccineHintDelay) return;
    _vaccineHintTimer = 0;
    hintPlayedOnCharacters.push_back(patient);
    hint.TryStartHint();
}

COMPONENTS(BloodCentrifugeArrowHint, BloodSuckingBotFlaskHint, VaccinationArrowHint, BloodSuckingChairHint,
           VaccinationChairHint, BloodCentrifugeHint, VaccinationVaccineHint, VaccinationRoom)

} // namespace hospital
