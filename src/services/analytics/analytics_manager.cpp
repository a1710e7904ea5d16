#include "services/analytics/analytics_manager.h"

#include "engine/objects/component_class.h"
#include "library/core/log.h"
#include "library/core/sequences.h"
#include "library/core/texts.h"
#include "services/analytics/analytics_binding.h"

#include <array>

namespace services {

static constexpr int32_t LongestName = 99;
static const std::string MESSAGE_PREFIX = "VN:"; // marks our own messages in a crash report

// The binding outlives every manager, so events for a destroyed one are silently dropped.
void AnalyticsManager::CreationStep() {
    InstanceSceneBehaviour::CreationStep();
    AnalyticsBinding& binding = AnalyticsBinding::instance();
    Ref<AnalyticsManager> self = this;
    binding.onEvent += [self](const std::string& name) {
        if (self) self->LogEvent(name);
    };
    binding.onEventWithParams += [self](const std::string& name, const std::vector<Analytics::Parameter>& parameters) {
        if (self) self->LogEvent(name, parameters);
    };
    binding.onAdImpressionEvent += [self](const Analytics::AdImpression& impression) {
        if (self) self->LogAdImpressionEvent(impression);
    };
}

Task<> AnalyticsManager::Initialize() {
    Log::Info("Starting Backend initialization.");
    Ref<AnalyticsManager> self = this;
    ServiceStatus status = m_DependencyStatus;
    std::string failure;
    try {
        status = co_await AnalyticsService::CheckDependencies();
    } catch (const CancelledError&) {
        co_return; // the game is quitting
    } catch (...) {
        failure = "Exception: " + Describe(std::current_exception());
    }
    if (!self) co_return;
    m_DependencyStatus = status;
    Log::Info("Backend dependencies checked: " + ToText(m_DependencyStatus) + ".");
    if (BackendInitialized())
        OnBackendInitialized();
    else
        Log::Error("Could not resolve all Backend dependencies: " + ToText(m_DependencyStatus) + ". " + failure);
}

// ---- log messages

std::string AnalyticsManager::CrashReportMessage(const std::string& message) { return MESSAGE_PREFIX + " " + message; }

static void OnLogLine(const std::string& message) { CrashReports::Log(AnalyticsManager::CrashReportMessage(message)); }
static void OnLogError(const std::string& message) {
    CrashReports::Report(std::make_exception_ptr(Exception(AnalyticsManager::CrashReportMessage(message))));
}
static void OnLogException(const std::exception_ptr& exception) {
    CrashReports::Report(std::make_exception_ptr(Exception(MESSAGE_PREFIX, exception)));
}
static void OnLogKey(const Log::CustomKey& pair) { CrashReports::SetKey(pair.key, pair.value); }

static const Action<const std::string&> LineListener = OnLogLine, ErrorListener = OnLogError;
static const Action<const std::exception_ptr&> ExceptionListener = OnLogException;
static const Action<const Log::CustomKey&> KeyListener = OnLogKey;

void AnalyticsManager::OnBackendInitialized() {
    Log::Info("Backend initialized successfully.");
    Log::infoEvent += LineListener;
    Log::warningEvent += LineListener;
    Log::errorEvent += ErrorListener;
    Log::exceptionEvent += ExceptionListener;
    Log::setCustomKeyEvent += KeyListener;
}

void AnalyticsManager::DestroyStep() {
    Log::infoEvent -= LineListener;
    Log::warningEvent -= LineListener;
    Log::errorEvent -= ErrorListener;
    Log::exceptionEvent -= ExceptionListener;
    Log::setCustomKeyEvent -= KeyListener;
    InstanceSceneBehaviour::DestroyStep();
}

// ---- game events

bool AnalyticsManager::CanLog(const std::string& name) const {
    if (BackendInitialized()) return true;
    Log::Error("Trying to log event " + name +
               ", but Backend is not initialized. Backend state = " + ToText(m_DependencyStatus) + ".");
    return false;
}

void AnalyticsManager::LogEvent(const std::string& name) {
    if (!CanLog(name)) return;
    std::string fixed = FixText(name);
    Log::Debug("Logging analytics event to Backend: [" + fixed + "].");
    AnalyticsService::LogEvent(fixed);
}

void AnalyticsManager::LogEvent(const std::string& name, const std::vector<Analytics::Parameter>& parameters) {
    if (!CanLog(name)) return;
    std::string fixed = FixText(name);
    EventParameters converted;
    for (const auto& [parameterName, value] : parameters) converted.emplace_back(parameterName, value);
    Log::Debug("Logging analytics event to Backend: [" + fixed + "]. Params: [" + MkStr(parameters, ", ") + "].");
    AnalyticsService::LogEvent(fixed, converted);
}

void AnalyticsManager::LogAdImpressionEvent(const Analytics::AdImpression& impression) {
    if (!CanLog("ad_impression")) return;
    Log::Debug("Logging analytics event to Backend: [ad_impression]. Params: [" + ToText(impression) + "].");
    AnalyticsService::LogEvent("ad_impression", {{"ad_platform", impression.adPlatform},
                                                 {"ad_source", impression.adSource},
                                                 {"ad_format", impression.adFormat},
                                                 {"ad_unit_name", impression.adUnitName},
                                                 {"currency", impression.currency},
                                                 {"value", impression.value}});
}

std::string AnalyticsManager::FixText(const std::string& name) {
    static constexpr std::pair<std::string_view, std::string_view> Plain[] = {
        {"ą", "a"}, {"č", "c"}, {"ę", "e"}, {"ė", "e"}, {"į", "i"}, {"š", "s"}, {"ų", "u"},
        {"ū", "u"}, {"ž", "z"}, {"Ą", "A"}, {"Č", "C"}, {"Ę", "E"}, {"Ė", "E"}, {"Į", "I"},
        {"Š", "S"}, {"Ų", "U"}, {"Ū", "U"}, {"Ž", "Z"}, {" ", ""},
    };
    std::string fixed = Truncate(name, LongestName);
    for (const auto& [letter, plain] : Plain)
        for (size_t at = fixed.find(letter); at != std::string::npos; at = fixed.find(letter, at))
            fixed.replace(at, letter.size(), plain);
    return fixed;
}

COMPONENTS(AnalyticsManager)

} // namespace services
