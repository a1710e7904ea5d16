#pragma once

#include "engine/basics/event.h"
#include "services/ads/ad_events_reporter.h"

namespace services {

// The ad network that shows the publisher's own games, on the page CrossPromoteBundleVideo.
class CrossPromoManager final : public IAdNetwork {
public:
    explicit CrossPromoManager(AdEventsReporter reporter)
        : m_Reporter(reporter) {}

    AdNetworkType GetAdNetworkType() const override { return AdNetworkType::CrossPromo; }
    bool IsInitialized() const override { return true; }
    std::shared_ptr<IRewardedAd> CreateRewardedAdUnit(const std::string& adUnitId) override;
    std::shared_ptr<IInterstitialAd> CreateInterstitialAdUnit(const std::string& adUnitId) override;

private:
    AdEventsReporter m_Reporter;
};

class CrossPromoInterstitial final : public IInterstitialAd {
public:
    static constexpr AdNetworkType NETWORK_TYPE = AdNetworkType::CrossPromo;
    // Raised just before a page shows.
    static inline Event<> onAdOpened;

    CrossPromoInterstitial(std::string adUnitId, AdEventsReporter reporter)
        : m_AdUnitId(std::move(adUnitId))
        , m_Reporter(reporter) {}

    // Draws the game anew; it isn't the one that `Load` drew.
    Task<InterstitialAd::IResult> TryShow() override;
    Task<bool> Load() override;
    bool IsAdLoaded() const override;
    std::string DebugStr() const override { return "CrossPromoInterstitial"; }
    const std::string& adUnitId() const override { return m_AdUnitId; }
    AdSettings settings() const override { return {.canLoadOutOfPlace = true}; }

private:
    std::string m_AdUnitId;
    AdEventsReporter m_Reporter;
};

} // namespace services
