#pragma once

#include "engine/outside/analytics_service.h"
#include "library/core/instance_scene_behaviour.h"
#include "services/analytics/analytics.h"

namespace services {

// Carries what `Analytics` hands on to the service outside, and tells the crash reports what the log says. Events that
// come before the service is ready are dropped.
class AnalyticsManager final : public InstanceSceneBehaviour<AnalyticsManager> {
public:
    void CreationStep() override;
    void FirstFrameStep() override { Initialize().Forget(); }
    void DestroyStep() override;

    bool BackendInitialized() const { return m_DependencyStatus == ServiceStatus::Available; }

    void LogEvent(const std::string& name);
    void LogEvent(const std::string& name, const std::vector<Analytics::Parameter>& parameters);
    void LogAdImpressionEvent(const Analytics::AdImpression& adImpression);

    static std::string CrashReportMessage(const std::string& message);
    // As the service takes names: not too long, without blanks and certain letters.
    static std::string FixText(const std::string& name);

private:
    Task<> Initialize();
    void OnBackendInitialized();
    bool CanLog(const std::string& name) const;

    ServiceStatus m_DependencyStatus = ServiceStatus::Unknown;
};

} // namespace services
