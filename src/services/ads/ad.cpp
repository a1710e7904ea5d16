/*
 * Lets an interstitial unit serve where a rewarded one is expected. The adapter shares ownership
 * of the wrapped ad and forwards loading, state and settings to it; only the result of a show is
 * translated.
 */
#include "services/ads/ad.h"

namespace services {

namespace {

class InterstitialAsRewarded final : public IRewardedAd {
public:
    explicit InterstitialAsRewarded(std::shared_ptr<IInterstitialAd> interstitialAd)
        : m_Ad(std::move(interstitialAd)) {}

    Task<bool> Load() override { return m_Ad->Load(); }
    bool IsAdLoaded() const override { return m_Ad->IsAdLoaded(); }
    std::string DebugStr() const override { return "[InterstitialAsRewarded:" + m_Ad->DebugStr() + "]"; }
    const std::string& adUnitId() const override { return m_Ad->adUnitId(); }
    AdSettings settings() const override { return m_Ad->settings(); }

    Task<RewardedAd::IResult> TryShow() override {
        InterstitialAd::IResult result = co_await m_Ad->TryShow();
        // Both ad kinds use the same AdShowError, so the error passes over unchanged; an
        // interstitial that was shown becomes Shown with userRewarded true.
        if (result.failed()) co_return *result.failed();
        co_return RewardedAd::Shown{true};
    }

private:
    std::shared_ptr<IInterstitialAd> m_Ad;
};

} // namespace

std::shared_ptr<IRewardedAd> AdExtensions::AsRewardedAd(std::shared_ptr<IInterstitialAd> interstitialAd) {
    return std::make_shared<InterstitialAsRewarded>(std::move(interstitialAd));
}

} // namespace services
