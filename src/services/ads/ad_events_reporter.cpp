/*
 * Turns ad events and the mediation service's records into analytics calls, and sends each
 * impression's revenue to attribution as well. Event names are assembled from short codes, looked
 * up by event and by network, and the ad unit id. The MediationExts functions prepare the data
 * that these reports take: parameters for an event, or an AdImpression.
 */
#include "services/ads/ad_events_reporter.h"

#include "engine/outside/mediation_service.h"
#include "library/values/impossible_case.h"
#include "services/attribution/attribution.h"

namespace services {

void AdEventsReporter::Report(AdEvent adEvent, AdNetworkType adNetworkType, const IAd& ad,
                              const std::vector<Analytics::Parameter>& parameters) const {
    // A Show of a CrossPromo unit "a1" gives ADS_S_CP here and is logged as ADS_S_CP_a1.
    std::string name = std::string("ADS_") + ToAnalyticsShortName(adEvent) + "_" + ToAnalyticsShortName(adNetworkType);
    Analytics::instance().LogEvent(name + "_" + ad.adUnitId(), parameters);
}

void AdEventsReporter::ReportAdImpression(const Analytics::AdImpression& adImpression) const {
    m_Attribution->ReportAdRevenue(adImpression.adPlatform, adImpression.adSource, adImpression.currency,
                                   adImpression.value);
    Analytics::instance().LogAdImpressionEvent(adImpression);
}

const char* AdEventsReporter::ToAnalyticsShortName(AdEvent adEvent) {
    // Indexed by the value of AdEvent, so the order must follow the enum: PreShow is 6 and gives
    // "PS".
    static constexpr const char* names[] = {"R", "RS", "RTO", "RF", "CS", "CSE", "PS", "S", "SF", "WS", "WC", "WF"};
    auto index = static_cast<size_t>(adEvent);
    if (index >= std::size(names)) throw ImpossibleCaseError(adEvent);
    return names[index];
}

const char* AdEventsReporter::ToAnalyticsShortName(AdNetworkType adNetworkType) {
    // The enum values have gaps, such as 4 to 100, so a switch serves instead of a table. A value
    // without a case goes on to the throw.
    switch (adNetworkType) {
    case AdNetworkType::CrossPromo: return "CP";
    case AdNetworkType::EngineMediation: return "EM";
    case AdNetworkType::SuperAwesome: return "SA";
    case AdNetworkType::Kidoz: return "KI";
    case AdNetworkType::Mediation: return "MD";
    case AdNetworkType::HuaweiPetal: return "HP";
    case AdNetworkType::CrazyGames: return "CG";
    case AdNetworkType::GameDistribution: return "GD";
    case AdNetworkType::GamePix: return "GP";
    }
    throw ImpossibleCaseError(adNetworkType);
}

std::vector<Analytics::Parameter> MediationExts::ToParams(const MediationAdInfo& adInfo) {
    std::vector<Analytics::Parameter> parameters{
        {"auctionId", adInfo.auctionId},     {"adUnit", adInfo.adUnitName},   {"ab", adInfo.abGroup},
        {"segmentName", adInfo.segmentName}, {"adNetwork", adInfo.adNetwork}, {"instanceName", adInfo.instanceName},
        {"instanceId", adInfo.instanceId},
    };
    // Without revenue the parameter is left out, while ToAdImpression reports 0 in that case.
    if (adInfo.revenue) parameters.push_back({"revenue", *adInfo.revenue});
    parameters.push_back({"precision", adInfo.precision});
    parameters.push_back({"encryptedCPM", adInfo.encryptedCpm});
    return parameters;
}

Analytics::AdImpression MediationExts::ToAdImpression(const MediationAdInfo& adInfo, AdType adType) {
    return {"Mediation", adInfo.adNetwork, ToText(adType), adInfo.adUnitName, "usd", adInfo.revenue.value_or(0)};
}

} // namespace services
