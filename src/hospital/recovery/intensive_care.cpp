#include "hospital/recovery/intensive_care.h"

#include "engine/objects/layers.h"
#include "game/abilities/hints/looped_hint.h"
#include "game/abilities/switches/two_state_objects.h"
#include "game/characters/eating/mouth_eater.h"
#include "game/characters/health/character_virus_infection_manager.h"
#include "game/characters/mounts/drip_trigger.h"
#include "game/world/physics/physics_manager.h"
#include "game/world/physics/physics_shapes.h"
#include "game/world/snap/snapper.h"
#include "hospital/recovery/bed_rotating_snapper_holder.h"
#include "services/hints/hints_manager.h"

#include <algorithm>

namespace hospital {

namespace {

constexpr int SearchPeriodFrames = 30;

bool IsIll(const SceneObject& character) {
    auto* health = character.Get<CharacterVirusInfectionManager>();
    return health && health->GetInfectionMask() != VirusType::None;
}

// The hint and its manager may both be gone while the world is unloaded.
void Stop(const Ref<LoopedHint>& hint) {
    if (hint && HintsManager::Instance) hint->hintLoop().StopHint();
}

} // namespace

FIELDS(IntensiveCareBed, Component, _dripHint, mount)
FIELDS(IntensiveCareRoom, AdvancedSceneBehaviour, roomFloorColliders, medicineDoors, hint, hintOffset)

// ---- IntensiveCareBed

void IntensiveCareBed::EnableStep() {
    _cachedSnapper = Host().Get<BedRotatingSnapperHolder>(In::Below);
    if (!_cachedSnapper || !mount || !HintsManager::Instance) return;
    dripHintDisposable.Track(mount->OnMountedValueChanged.Subscribe([bed = Ref(this)](bool mounted) {
        if (bed && mounted) bed->OnDripMounted();
    }));
}

// A hint on a floor that isn't shown would use up its shows unseen.
void IntensiveCareBed::DisableStep() {
    dripHintDisposable.Dispose();
    Stop(_dripHint);
}

void IntensiveCareBed::OnDripMounted() {
    Stop(_dripHint);
    _dripHint->hintLoop().FinalizeHint();
    dripHintDisposable.Dispose();
}

// The hint comes back until the patient leaves, gets the drip, or is cured by a pill.
void IntensiveCareBed::FrameStep() {
    if (!HintsManager::Instance) return;
    HintLoop& hint = _dripHint->hintLoop();
    if (NeedsDrip())
        hint.TryStartHint();
    else if (hint.IsActive())
        hint.StopHint();
}

bool IntensiveCareBed::NeedsDrip() const {
    Snapper* patient = _cachedSnapper ? _cachedSnapper->GetAnySnappedSnapper() : nullptr;
    return patient && IsIll(patient->Host()) && mount && !mount->IsMounted();
}

// ---- IntensiveCareRoom

void IntensiveCareRoom::FirstFrameStep() { characterLayer = Layers::Find("Character"); }

void IntensiveCareRoom::FrameStep() {
    timer = (timer + 1) % SearchPeriodFrames;
    if (timer != 0) return;
    bool open = std::ranges::any_of(medicineDoors, [](const Ref<Simple2StatesObject>& door) { return door->IsOn(); });
    SceneObject* patient = open ? FindPatient() : nullptr;
    if (!patient)
        StopHintPlaying();
    else if (!hint->hintLoop().IsActive())
        StartHint(*patient);
}

SceneObject* IntensiveCareRoom::FindPatient() const {
    for (Ref<PhysicsPolygon> floor : roomFloorColliders)
        for (PhysicsBody* body : PhysicsManager::Instance->GetCollisions(*floor, PhysicsBodyType::Click))
            if (SceneObject& root = body->GetRoot(); root.m_Layer == characterLayer && IsIll(root)) return &root;
    return nullptr;
}

void IntensiveCareRoom::StartHint(const SceneObject& patient) {
    auto* mouth = patient.Get<MouthEater>(In::ActiveBelow);
    if (!mouth || !hint->Root()) return;
    hint->Root()->SetParent(&mouth->Host());
    hint->Root()->SetPosition(mouth->Host().Position() + hintOffset);
    hint->hintLoop().TryStartHint();
    StopWatchingMouth();
    playerEat = mouth->OnMouthEat.Subscribe([room = Ref(this)](Ref<ObjectFood> food) {
        if (!room || !food || std::ranges::count(food->GetFoodTypes(), FoodType::Medicine) == 0) return;
        room->hint->hintLoop().FinalizeHint();
        room->StopHintPlaying();
    });
}

void IntensiveCareRoom::StopHintPlaying() {
    Stop(hint);
    StopWatchingMouth();
}

void IntensiveCareRoom::StopWatchingMouth() {
    if (Disposable subscription = std::exchange(playerEat, nullptr)) subscription->Dispose();
}

COMPONENTS(IntensiveCareBed, IntensiveCareRoom)

} // namespace hospital
