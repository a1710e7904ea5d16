#pragma once

#include "services/ads/ads_manager.h"

namespace services {

// The base of the managers that have no ads.
class AdsManagerPlaceholder : public IAdsManager {
public:
    Task<RewardedAdShowResult> ShowRewarded() override { co_return RewardedAdShowResult::NotInitialized; }
    virtual Task<InterstitialAdShowResult> ShowInterstitial() { co_return InterstitialAdShowResult::NotInitialized; }
    bool IsRewardedAvailable() const override { return false; }
    bool IsInitializedAndEnabled() const override { return false; }
    std::vector<AdNetworkType> GetAllAvailableAdsFor(AdType) const override { return {}; }
    void RegisterLevelChange() override {}
};

// The manager until the start-up has installed one.
class AdsManagerNotInitialized final : public AdsManagerPlaceholder {
public:
    static std::shared_ptr<AdsManagerNotInitialized> instance();

    Task<RewardedAdShowResult> ShowRewarded() override;
    Task<InterstitialAdShowResult> ShowInterstitial() override;
    IInterstitialResult GetInterstitial() override { return NotYetInitialized{}; }
};

// The manager while ads are switched off.
class AdsManagerNonOperational final : public AdsManagerPlaceholder {
public:
    static std::shared_ptr<AdsManagerNonOperational> instance();

    IInterstitialResult GetInterstitial() override { return AdsNonOperational{}; }
    InterstitialAdsProviderNoOp interstitialAdsProvider() const { return {}; }
};

} // namespace services
