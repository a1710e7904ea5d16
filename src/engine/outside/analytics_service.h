#pragma once

#include "engine/basics/enum_names.h"
#include "engine/outside/event_log.h"
#include "engine/tasks/task.h"

namespace engine {

// Whether the device vendor's services are available.
enum class ServiceStatus {
    Available,
    Disabled,
    Invalid,
    Missing,
    NoPermission,
    UpdateRequired,
    Updating,
    Unknown,
};
ENUM_NAMES(ServiceStatus, Available, Disabled, Invalid, Missing, NoPermission, UpdateRequired, Updating, Unknown)

// Records what players do. This stand-in writes events to `analytics.log` in the data folder; with `--set
// analytics=never` it never becomes ready.
class AnalyticsService {
public:
    // Call this first, and nothing else until it reports that the service is available.
    static Task<ServiceStatus> CheckDependencies();
    static void LogEvent(std::string_view name, const EventParameters& parameters = {});
};

// Collects crash and error reports. This stand-in writes to `crash.log` in the data folder.
class CrashReports {
public:
    // Adds a line to later reports.
    static void Log(std::string_view line);
    // Reports a non-fatal exception.
    static void Report(const std::exception_ptr& error);
    // Attaches a key and value to all later reports.
    static void SetKey(std::string_view key, std::string_view value);
};

} // namespace engine
