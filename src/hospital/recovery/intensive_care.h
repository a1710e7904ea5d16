#pragma once

#include "library/core/advanced_scene_behaviour.h"
#include "library/reactive/trackers.h"

namespace game {
class CharacterSnapperHolder;
class DripMount;
class LoopedHint;
class PhysicsPolygon;
class Simple2StatesObject;
} // namespace game

// The hints that lead to a cure. Each is retired for good once the player has done what it shows.
namespace hospital {

// Hints at the drip while an ill character lies in the bed, which is a descendant of the host.
class IntensiveCareBed final : public Component {
public:
    void EnableStep() override;
    void DisableStep() override;
    void DestroyStep() override { dripHintDisposable.Dispose(); }
    void FrameStep() override;
    void Fields(FieldList&) override;

private:
    bool NeedsDrip() const;
    void OnDripMounted();

    Ref<CharacterSnapperHolder> _cachedSnapper;
    Ref<LoopedHint> _dripHint;
    Ref<DripMount> mount;
    DisposableTracker dripHintDisposable;
};

// Hints at the mouth of an ill character in the room while a pill cupboard is open.
class IntensiveCareRoom final : public AdvancedSceneBehaviour {
public:
    void StopHintPlaying();
    void FirstFrameStep() override;
    void FrameStep() override;
    void DisableStep() override { StopHintPlaying(); }
    void DestroyStep() override { StopWatchingMouth(); }
    void Fields(FieldList&) override;

private:
    SceneObject* FindPatient() const;
    void StartHint(const SceneObject& patient);
    void StopWatchingMouth();

    Refs<PhysicsPolygon> roomFloorColliders;
    Refs<Simple2StatesObject> medicineDoors;
    Ref<LoopedHint> hint; // its root is moved below the patient's mouth
    Vector3 hintOffset;   // from the mouth
    Disposable playerEat; // the subscription to that mouth, or null
    int characterLayer = 0;
    int timer = -1; // the frame within the period of the search
};

} // namespace hospital
