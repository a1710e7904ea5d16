#pragma once

#include "services/ads/interstitial_result.h"
#include "services/preferences/stored_value.h"

namespace services {

class AdsManager;

// The policy that decides whether an interstitial may be shown now.
class IInterstitialAdsProvider {
public:
    virtual ~IInterstitialAdsProvider() = default;
    virtual void RegisterLevelChange() = 0;
    virtual void RegisterRewardedAdShown() = 0;
    virtual IInterstitialResult TryGetInterstitial() = 0;
};

class InterstitialAdsProviderNoOp final : public IInterstitialAdsProvider {
public:
    void RegisterLevelChange() override {}
    void RegisterRewardedAdShown() override {}
    IInterstitialResult TryGetInterstitial() override { return ProviderNonOperational{}; }
};

// Applies three caps, whose limits are remote settings: floor switches before the first ad, a gap between ads, and a
// number of ads per period. A member of its AdsManager; only the total of ads shown outlives that.
class InterstitialAdsProvider final : public IInterstitialAdsProvider {
public:
    explicit InterstitialAdsProvider(AdsManager& adsManager);

    void RegisterLevelChange() override { m_LevelsChanged++; }
    void RegisterRewardedAdShown() override { m_RewardedWasShownSinceLastInterstitial = true; }
    IInterstitialResult TryGetInterstitial() override;

private:
    Option<InterstitialCap> IsCapped();
    bool CappedByNotEnoughLevelsChanged() const;
    bool CappedByAdShownInPastSeconds() const;
    bool CappedByPeriodCap();
    int32_t GapSeconds() const;
    Task<bool> Show();

    AdsManager& m_AdsManager;
    IStoredValue<uint32_t> m_InterstitialsShownTotal;
    uint32_t m_LevelsChanged = 0;
    double m_LastAdShownTime;          // real seconds; the policy's creation before the first ad
    double m_CapDurationStartTime = 0; // game seconds
    uint32_t m_CapAdShows = 0;         // in the current period
    bool m_RewardedWasShownSinceLastInterstitial = false;
};

} // namespace services
