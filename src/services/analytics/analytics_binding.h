#pragma once

#include "engine/basics/event.h"
#include "engine/basics/ordered.h"
#include "library/values/disposable.h"
#include "services/analytics/analytics.h"

#include <optional>

namespace services {

// Validates the game's events, keeps the timers, and forwards everything to its subscribers. It doesn't depend on the
// external service.
class AnalyticsBinding final : public IAnalytics {
public:
    static constexpr const char* NOT_INITIALIZED_ERROR =
        "AnalyticsManager is not initialized yet. Failed to send event!";

    Event<const std::string&> onEvent;
    Event<const std::string&, const std::vector<Analytics::Parameter>&> onEventWithParams;
    Event<const Analytics::AdImpression&> onAdImpressionEvent;

    // Creates the instance on first use, with an object in the target scene that notifies it of pauses.
    static AnalyticsBinding& instance();
    // Makes the next use create a new instance; for tests.
    static void Reset();
    ~AnalyticsBinding() override;

    static std::string ValidateEventName(const std::string& eventName);
    void LogEvent(const std::string& evt) override;
    void LogEvent(const std::string& evt, const std::vector<Analytics::Parameter>& parameters) override;
    void LogEventTimeSpent(const std::string& place, bool isActive) override;
    void LogAdImpressionEvent(const Analytics::AdImpression& adImpression) override;

    struct TimeSpentData {
        double totalTimeSpent = 0;         // seconds
        std::optional<double> activatedAt; // real time; empty while stopped
    };
    const OrderedSet<std::string>& previouslyRegisteredPlacesBeforePause() const {
        return _previouslyRegisteredPlacesBeforePause;
    }
    const OrderedMap<std::string, TimeSpentData>& timeSpentPlaces() const { return _timeSpentPlaces; }

private:
    AnalyticsBinding();
    void StartPlace(const std::string& place);
    void StopPlace(const std::string& place);
    void OnPauseChanged(bool paused);
    void StopAllPlaces();
    void SendTimesSpent();

    OrderedSet<std::string> _previouslyRegisteredPlacesBeforePause; // go on when the pause ends
    OrderedMap<std::string, TimeSpentData> _timeSpentPlaces;        // in the order of their first use; never removed
    Disposable m_SwipeSubscription, m_PinSubscription;
};

} // namespace services
