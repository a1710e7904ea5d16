#include "services/analytics/analytics_binding.h"

#include "engine/basics/time.h"
#include "engine/objects/world.h"
#include "library/core/components/application_forwarders.h"
#include "library/core/log.h"
#include "library/core/sequences.h"
#include "library/core/texts.h"
#include "services/console/dev_console.h"

#include <memory>

namespace services {

static constexpr int32_t LongestEventName = 40;
static constexpr size_t MaxParameters = 25; // per event

static std::unique_ptr<AnalyticsBinding> g_Instance;

AnalyticsBinding& AnalyticsBinding::instance() {
    if (!g_Instance) g_Instance.reset(new AnalyticsBinding);
    return *g_Instance;
}

void AnalyticsBinding::Reset() { g_Instance.reset(); }

static Disposable Report(const IRxObservable<Unit>& events, const char* name) {
    return events.Subscribe([name](Unit) { Analytics::instance().LogEvent(name); });
}

AnalyticsBinding::AnalyticsBinding()
    : m_SwipeSubscription(Report(DevConsole::onSwipeSequenceComplete(), "DevConsole_SwipeComplete"))
    , m_PinSubscription(Report(DevConsole::onPinComplete(), "DevConsole_PinComplete")) {
    auto& forwarder = World::Create("AnalyticsBinding OnApplicationQuitForwarder").Add<OnApplicationPauseForwarder>();
    forwarder.onApplicationPauseChanged().Subscribe([](bool paused) { instance().OnPauseChanged(paused); });
}

AnalyticsBinding::~AnalyticsBinding() {
    m_SwipeSubscription->Dispose();
    m_PinSubscription->Dispose();
}

std::string AnalyticsBinding::ValidateEventName(const std::string& eventName) {
    std::string cut = Truncate(eventName, LongestEventName);
    if (cut != eventName)
        Log::Error("Analytics event name length over " + ToText(LongestEventName) + ", truncating. eventName=[" +
                   eventName + "].");
    return cut;
}

void AnalyticsBinding::LogEvent(const std::string& evt) {
    std::string name = ValidateEventName(evt);
    if (!onEvent) return Log::Error(NOT_INITIALIZED_ERROR);
    Log::Debug("Logging analytics event [" + name + "].");
    onEvent(name);
}

void AnalyticsBinding::LogEvent(const std::string& evt, const std::vector<Analytics::Parameter>& parameters) {
    std::string name = ValidateEventName(evt);
    if (!onEventWithParams) return Log::Error(NOT_INITIALIZED_ERROR);
    Log::Debug("Logging analytics event [" + name + "], with params " + MkStr(parameters, ", ") + ".");
    onEventWithParams(name, parameters);
}

void AnalyticsBinding::LogAdImpressionEvent(const Analytics::AdImpression& adImpression) {
    if (!onAdImpressionEvent) return Log::Error(NOT_INITIALIZED_ERROR);
    Log::Debug("Logging analytics event [ad_impression], with params " + ToText(adImpression) + ".");
    onAdImpressionEvent(adImpression);
}

void AnalyticsBinding::LogEventTimeSpent(const std::string& place, bool isActive) {
    std::string name = ValidateEventName(place);
    if (!onEvent) return Log::Error(NOT_INITIALIZED_ERROR);
    if (isActive)
        StartPlace(name);
    else
        StopPlace(name);
}

void AnalyticsBinding::StartPlace(const std::string& place) {
    TimeSpentData& data = _timeSpentPlaces[place];
    if (!data.activatedAt) data.activatedAt = Time::Real();
    _previouslyRegisteredPlacesBeforePause.Remove(place);
}

void AnalyticsBinding::StopPlace(const std::string& place) {
    TimeSpentData* data = _timeSpentPlaces.Find(place);
    std::string fault = "Error stopping times spent event at [" + place + "], because ";
    if (!data) {
        Log::Error(fault + "there was no place registered.");
    } else if (data->activatedAt) {
        data->totalTimeSpent += Time::Real() - *data->activatedAt;
        data->activatedAt.reset();
    } else if (!_previouslyRegisteredPlacesBeforePause.Contains(place)) {
        return Log::Error(fault + "the place was not activated.");
    }
    _previouslyRegisteredPlacesBeforePause.Remove(place);
}

void AnalyticsBinding::OnPauseChanged(bool paused) {
    if (!paused) {
        for (const std::string& place : OrderedSet(_previouslyRegisteredPlacesBeforePause)) StartPlace(place);
        return;
    }
    StopAllPlaces();
    SendTimesSpent();
}

// Stops all timers until the game resumes.
void AnalyticsBinding::StopAllPlaces() {
    for (const auto& [place, data] : _timeSpentPlaces) {
        if (!data.activatedAt) continue;
        LogEventTimeSpent(place, false);
        _previouslyRegisteredPlacesBeforePause.Add(place);
    }
}

void AnalyticsBinding::SendTimesSpent() {
    std::vector<Analytics::Parameter> parameters;
    size_t left = _timeSpentPlaces.Size();
    for (const auto& [place, data] : _timeSpentPlaces) {
        parameters.push_back(Analytics::Parameter::Create(place, data.totalTimeSpent));
        if (--left > 0 && parameters.size() < MaxParameters) continue;
        LogEvent("C_TimeSpent", parameters);
        parameters.clear();
    }
}

} // namespace services
