#pragma once

#include "engine/outside/analytics_service.h"
#include "library/core/instance_scene_behaviour.h"
#include "services/analytics/analytics.h"

namespace services {

// Forwards the events of `Analytics` to the external service, and log messages to the crash reports. Events that arrive
// before the service is ready are dropped.
class AnalyticsManager final : public InstanceSceneBehaviour<AnalyticsManager> {
public:
    void CreationStep() override;
    void FirstFrameStep() override { Initialize().Forget(); }
    void DestroyStep() override;

    bool BackendInitialized() const { return m_DependencyStatus == ServiceStatus::Available; }
    // Returns true once events are no longer dropped.
    static bool IsReady() { return Instance && Instance->BackendInitialized(); }

    void LogEvent(const std::string& name);
    void LogEvent(const std::string& name, const std::vector<Analytics::Parameter>& parameters);
    void LogAdImpressionEvent(const Analytics::AdImpression& adImpression);

    static std::string CrashReportMessage(const std::string& message);
    // Returns the name in a form that the service accepts: limited in length, without spaces and certain characters.
    static std::string FixText(const std::string& name);

private:
    Task<> Initialize();
    void OnBackendInitialized();
    bool CanLog(const std::string& name) const;

    ServiceStatus m_DependencyStatus = ServiceStatus::Unknown;
};

} // namespace services
