#pragma once

#include "engine/objects/component.h"
#include "engine/records/fields.h"
#include "game/characters/health/virus_type.h"
#include "layers.h"

#include <limits>

namespace hospital {

class BloodBottle;

// A page of the monitor, with one picture for each illness that is present and another for each that isn't.
class CentrifugeMonitorVirusesHandler final : public Component {
public:
    struct VirusSceneObjectPair {
        VirusType Type = VirusType::None;   // present if all of its bits are
        Ref<SceneObject> HasVirus, NoVirus; // either may be null
        RECORD(NoBase, Type, HasVirus, NoVirus)
    };

    void Initialize(VirusType type);
    void Fields(FieldList&) override;

private:
    std::vector<VirusSceneObjectPair> _virusObjects;
};

enum class CentrifugeMonitorState : int32_t { Idle, Working, ShowResult, EmptyFlask, None };
ENUM_NAMES(CentrifugeMonitorState, Idle, Working, ShowResult, EmptyFlask, None)

// The centrifuge's screen. It alternates between a search and its result for as long as a sample is under test.
class CentrifugeMonitor final : public Component {
public:
    using State = CentrifugeMonitorState;

    void AddFlask(BloodBottle& bottle);
    void RemoveFlask() {
        _currentFlask = nullptr;
        SetStateStartLoop(State::Idle);
    }
    // `fromInitialState`: a load started this test, so it sends no analytics event.
    void SetState(State state, bool fromInitialState);
    // Sets the state, unless it is the current one.
    void SetStateStartLoop(State state);

    void CreationStep() override;
    void EnableStep() override;
    void Fields(FieldList&) override;

private:
    Routine SetStateAfter(float seconds, State state);
    bool isInitialState() const;

    Ref<SceneObject> _emptyFlaskAnimation, _idleStageIcon;
    Ref<CentrifugeMonitorVirusesHandler> _resultScreen, _virusesSearchAnimation;
    Ref<SceneObject> _animationRoot;              // the search page's parent
    float _testDuration = 3, _resultDuration = 5; // seconds
    State _currentState = State::None;
    VirusType _currentBlood = VirusType::None;
    Ref<BloodBottle> _currentFlask;
    bool bloodTestAnalyticsReported = true;
    bool _fromInitialState = false;
    double _creationTime = std::numeric_limits<double>::infinity(); // game time
};

} // namespace hospital
