#pragma once

#include "services/ads/ad.h"
#include "services/analytics/analytics.h"

namespace engine {
struct MediationAdInfo;
}

namespace services {

class IAttributionReporter;

enum class AdEvent : int32_t {
    Request,
    RequestSuccess,
    RequestTimeOut,
    RequestFail,
    CanShow,
    CanShowExpired,
    PreShow,
    Show,
    ShowFailed,
    WatchSuccess,
    WatchCanceled,
    WatchFailed,
};

// Reports the life of each ad to analytics, and its revenue to attribution. A small value to copy.
class AdEventsReporter {
public:
    explicit AdEventsReporter(IAttributionReporter& attributionReporter)
        : m_Attribution(&attributionReporter) {}

    // Sends an event named like "ADS_CS_MD_unit".
    void Report(AdEvent adEvent, AdNetworkType adNetworkType, const IAd& ad,
                const std::vector<Analytics::Parameter>& parameters = {}) const;
    void ReportAdImpression(const Analytics::AdImpression& adImpression) const;

    static const char* ToAnalyticsShortName(AdNetworkType adNetworkType);

private:
    static const char* ToAnalyticsShortName(AdEvent adEvent);

    IAttributionReporter* m_Attribution;
};

// Converts the mediation service's records for analytics.
namespace MediationExts {

std::vector<Analytics::Parameter> ToParams(const MediationAdInfo& adInfo);
Analytics::AdImpression ToAdImpression(const MediationAdInfo& adInfo, AdType adType);

} // namespace MediationExts

} // namespace services
