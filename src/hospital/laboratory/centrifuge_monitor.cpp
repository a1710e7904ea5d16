#include "hospital/laboratory/centrifuge_monitor.h"

#include "engine/basics/time.h"
#include "hospital/laboratory/blood_bottle.h"
#include "services/analytics/analytics.h"

namespace hospital {

namespace {
constexpr double InitialSeconds = 3;
}

FIELDS(CentrifugeMonitorVirusesHandler, Component, _virusObjects)
FIELDS(CentrifugeMonitor, Component, _emptyFlaskAnimation, _idleStageIcon, _resultScreen, _virusesSearchAnimation,
       _animationRoot, _testDuration, _resultDuration, _currentState)

void CentrifugeMonitorVirusesHandler::Initialize(VirusType type) {
    for (const VirusSceneObjectPair& pair : _virusObjects) {
        bool present = (type & pair.Type) == pair.Type;
        if (pair.HasVirus) pair.HasVirus->SetActive(present);
        if (pair.NoVirus) pair.NoVirus->SetActive(!present);
    }
}

void CentrifugeMonitor::CreationStep() { _creationTime = Time::Now(); }

bool CentrifugeMonitor::isInitialState() const { return Time::Now() - _creationTime < InitialSeconds; }

// Hiding the floor has stopped the wait for the next page.
void CentrifugeMonitor::EnableStep() {
    if (_currentState != State::None) SetState(_currentState, _fromInitialState);
}

// The centrifuge adds the same bottle again whenever its floor is shown; that is not a new test.
void CentrifugeMonitor::AddFlask(BloodBottle& bottle) {
    if (_currentFlask.Get() != &bottle) bloodTestAnalyticsReported = false;
    _currentFlask = &bottle;
    _currentBlood = bottle.CurrentVirus();
    SetStateStartLoop(bottle.GetLiquidFillRate() < 1 ? State::EmptyFlask : State::Working);
}

void CentrifugeMonitor::SetStateStartLoop(State state) {
    if (state != _currentState) SetState(state, isInitialState());
}

void CentrifugeMonitor::SetState(State state, bool fromInitialState) {
    StopRoutines();
    _currentState = state;
    _fromInitialState = fromInitialState;
    _idleStageIcon->SetActive(state == State::Idle);
    _animationRoot->SetActive(state == State::Working);
    _resultScreen->Host().SetActive(state == State::ShowResult);
    _emptyFlaskAnimation->SetActive(state == State::EmptyFlask);

    if (state == State::Idle) {
        bloodTestAnalyticsReported = false;
    } else if (state == State::Working) {
        _virusesSearchAnimation->Initialize(_currentBlood);
        StartRoutine(SetStateAfter(_testDuration, State::ShowResult));
    } else if (state == State::ShowResult) {
        _resultScreen->Initialize(_currentBlood);
        StartRoutine(SetStateAfter(_resultDuration, State::Working));
        if (!fromInitialState && !std::exchange(bloodTestAnalyticsReported, true))
            Analytics::instance().LogEvent("C_BloodTest");
    }
}

Routine CentrifugeMonitor::SetStateAfter(float seconds, State state) {
    co_yield Seconds(seconds);
    SetState(state, _fromInitialState);
}

COMPONENTS(CentrifugeMonitor, CentrifugeMonitorVirusesHandler)

} // namespace hospital
