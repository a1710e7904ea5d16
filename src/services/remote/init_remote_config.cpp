#include "services/remote/init_remote_config.h"

#include "engine/objects/component_class.h"
#include "engine/outside/remote_settings.h"
#include "library/core/log.h"
#include "services/analytics/analytics_manager.h"
#include "services/console/dev_console.h"
#include "services/remote/remote_config.h"
#include "services/remote/remote_config_check.h"

namespace services {

// Fetched values are fetched again once they are this old.
static constexpr int64_t REFRESH_CACHE_AFTER_MINUTES = 5;

static bool HasFailed(const Task<>& task) {
    task.Error(); // marks the error as observed: the caller reports it, so the task needn't log it
    return task.Status() != TaskState::Succeeded;
}

void InitRemoteConfig::CreationStep() {
    FetchInstanceSceneBehaviour::CreationStep();
    SetupQualityControlTest();
}

void InitRemoteConfig::SetupQualityControlTest() {
    DevConsole::Instance().CreateButton("Validate RemoteConfig has all values.", DevConsole::QUALITY_CONTROL,
                                        [] { CheckRemoteConfig(); });
}

Routine InitRemoteConfig::Fetch() {
    while (!AnalyticsManager::IsReady()) co_yield NextFrame;
    RemoteSettings::Timing timing = RemoteSettings::GetTiming();
    timing.minTimeBetweenFetches = REFRESH_CACHE_AFTER_MINUTES * 60'000;
    RemoteSettings::SetTiming(timing);

    Log::Debug("Irc set defaults");
    Task<> step = RemoteSettings::SetDefaults(RemoteConfig::instance().defaultValues().values);
    while (!step.Done()) co_yield NextFrame;
    if (HasFailed(step)) co_return Log::Debug("Remote config default faulted while SetDefaultAsync");
    Log::Debug("Irc fetch");
    step = RemoteSettings::Fetch();
    while (!step.Done()) co_yield NextFrame;
    if (HasFailed(step)) co_return Log::Error("Remote config fetch faulted while FetchAsync");
    Log::Debug("Irc activate");
    step = RemoteSettings::Activate();
    while (!step.Done()) co_yield NextFrame;
    if (HasFailed(step)) co_return Log::Error("Remote config activate faulted while ActivateAsync");
    Log::Debug("Irc activation done");
    RemoteConfig::instance().Init(std::make_shared<RemoteFetched>());
    m_Status = FetchType::Fetched;
}

void InitRemoteConfig::OnFetched() {
    Log::Debug("Irc run inits");
    FetchInstanceSceneBehaviour::OnFetched();
}

COMPONENTS(InitRemoteConfig)

} // namespace services
