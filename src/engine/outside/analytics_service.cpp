/*
 * Turns analytics and crash calls into lines of two log files, all through AppendEvent. Only the
 * readiness check is asynchronous: it answers after the shared answer delay. The logging calls
 * write at once and hold no state between them.
 */
#include "engine/outside/analytics_service.h"

#include "engine/basics/settings.h"
#include "engine/outside/answer_delay.h"

namespace engine {

static constexpr std::string_view CrashFile = "crash.log";

static Task<ServiceStatus> Ready() {
    co_await AfterAnswerDelay();
    co_return ServiceStatus::Available;
}

Task<ServiceStatus> AnalyticsService::CheckDependencies() {
    // Nothing keeps the source of this task, so nobody can complete it and a caller awaiting it
    // waits forever.
    if (Settings::Text("analytics") == "never") return TaskSource<ServiceStatus>().GetTask();
    return Ready();
}

void AnalyticsService::LogEvent(std::string_view name, const EventParameters& parameters) {
    AppendEvent("analytics.log", name, parameters);
}

void CrashReports::Log(std::string_view line) { AppendEvent(CrashFile, "log", {{"text", std::string(line)}}); }

void CrashReports::Report(const std::exception_ptr& error) {
    AppendEvent(CrashFile, "error", {{"text", Describe(error)}});
}

void CrashReports::SetKey(std::string_view key, std::string_view value) {
    AppendEvent(CrashFile, "key", {{std::string(key), std::string(value)}});
}

} // namespace engine
