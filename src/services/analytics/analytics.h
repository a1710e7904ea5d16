#pragma once

#include "engine/outside/event_log.h"
#include "layers.h"

#include <string>
#include <vector>

namespace services {

class IAnalytics;

// Records player events; any code may call it:
//
//     Analytics::instance().LogEvent("C_Pick", {Analytics::Parameter::Create("item", name)});
class Analytics {
public:
    struct Parameter {
        std::string parameterName;
        EventValue parameterValue; // a string, an integer or a floating-point number

        template <class T>
        static Parameter Create(std::string name, T value) {
            if constexpr (std::is_floating_point_v<T>)
                return {std::move(name), static_cast<double>(value)};
            else if constexpr (std::is_arithmetic_v<T>)
                return {std::move(name), static_cast<int64_t>(value)};
            else
                return {std::move(name), std::string(std::move(value))};
        }
        std::string ToString() const;
    };

    // An advertisement that was shown, and its revenue.
    struct AdImpression {
        std::string adPlatform, adSource, adFormat, adUnitName, currency;
        double value = 0;

        std::string ToString() const;
    };

    // Creates the instance on first use.
    static IAnalytics& instance();

    // Values for parameters.
    static constexpr const char* ANALYTICS_CODE_CHARACTER = "character";
    static constexpr const char* ANALYTICS_CODE_ITEM = "item";
    static constexpr const char* ANALYTICS_CODE_SNAPPER = "snapper";
    static constexpr const char* ANALYTICS_CODE_HOLDER = "holder";
    static constexpr const char* ANALYTICS_CODE_ZONE = "zone";
    static constexpr const char* ANALYTICS_CODE_LOCATION = "location";
    static constexpr const char* ANALYTICS_EVENT_DRAG = "drag";
    static constexpr const char* ANALYTICS_EVENT_SNAPPED = "snap";
    static constexpr const char* ANALYTICS_EVENT_CLICK = "click";
    static constexpr const char* ANALYTICS_EVENT_HANDHELD = "handheld";
};

class IAnalytics {
public:
    virtual ~IAnalytics() = default;
    // Logs an event. Names are truncated to 40 characters; the game's own begin with "C_".
    virtual void LogEvent(const std::string& evt) = 0;
    virtual void LogEvent(const std::string& evt, const std::vector<Analytics::Parameter>& parameters) = 0;
    // Starts or stops the timer of a named place. All times are sent whenever the game pauses.
    virtual void LogEventTimeSpent(const std::string& place, bool isActive) = 0;
    virtual void LogAdImpressionEvent(const Analytics::AdImpression& adImpression) = 0;
};

} // namespace services
