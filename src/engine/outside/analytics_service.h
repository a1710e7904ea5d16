#pragma once

#include "engine/basics/enum_names.h"
#include "engine/loop/task.h"
#include "engine/outside/event_log.h"

namespace engine {

// Whether the services of the device's maker can be used.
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

// Counts what players do. Here, events go to `analytics.log` in the data folder, and `--set analytics=never` keeps the
// service from ever getting ready.
class AnalyticsService {
public:
    // Nothing else is called before this has told that it is available.
    static Task<ServiceStatus> CheckDependencies();
    static void LogEvent(std::string_view name, const EventParameters& parameters = {});
};

// Collects what a crash or a fault left behind. Here, in `crash.log` in the data folder.
class CrashReports {
public:
    // A line that later reports show.
    static void Log(std::string_view line);
    // A fault that the game survived.
    static void Report(const std::exception_ptr& error);
    // Kept beside all later reports.
    static void SetKey(std::string_view key, std::string_view value);
};

} // namespace engine
