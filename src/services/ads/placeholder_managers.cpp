#include "services/ads/placeholder_managers.h"

namespace services {

std::shared_ptr<AdsManagerNotInitialized> AdsManagerNotInitialized::instance() {
    static const auto shared = std::make_shared<AdsManagerNotInitialized>();
    return shared;
}

// Not a coroutine itself: the error is logged at the call, even if the returned task is not
// awaited. The base gives the result.
Task<RewardedAdShowResult> AdsManagerNotInitialized::ShowRewarded() {
    Log::Error("Trying to show rewarded ad, but AdsManager is not initialized.");
    return AdsManagerPlaceholder::ShowRewarded();
}

Task<InterstitialAdShowResult> AdsManagerNotInitialized::ShowInterstitial() {
    Log::Error("Trying to show interstitial ad, but AdsManager is not initialized.");
    return AdsManagerPlaceholder::ShowInterstitial();
}

std::shared_ptr<AdsManagerNonOperational> AdsManagerNonOperational::instance() {
    static const auto shared = std::make_shared<AdsManagerNonOperational>();
    return shared;
}

} // namespace services
