#pragma once

#include "engine/outside/mediation_service.h"
#include "services/ads/ad_events_reporter.h"
#include "services/ads/config.h"

namespace services {

// The adapter of the mediation service. Declares the audience to be children, starts the service, and retries that
// until it succeeds.
class MediationAN final : public IAdNetwork, public std::enable_shared_from_this<MediationAN> {
public:
    static constexpr float RETRY_INITIALIZATION_SECONDS = 60; // game time

    class Interstitial;
    class Rewarded;

    MediationAN(const Config& config, AdEventsReporter adEventsReporter);
    MediationAN(const MediationAN&) = delete;
    ~MediationAN() override;

    AdNetworkType GetAdNetworkType() const override { return AdNetworkType::Mediation; }
    bool IsInitialized() const override { return m_IsInitialized; }
    std::shared_ptr<IRewardedAd> CreateRewardedAdUnit(const std::string& adUnitId) override;
    std::shared_ptr<IInterstitialAd> CreateInterstitialAdUnit(const std::string& adUnitId) override;

private:
    void OnInitSuccess();
    void OnInitFailed(const MediationError& error);
    void ImpressionDataReadyEvent(const MediationImpression& impressionData);

    std::string m_AppKey;
    AdEventsReporter m_Reporter;
    bool m_IsInitialized = false;
};

} // namespace services
