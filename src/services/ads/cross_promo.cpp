#include "services/ads/cross_promo.h"

#include "library/core/log.h"
#include "services/ads/cross_promote_bundle_video.h"

namespace services {

namespace {

bool DrawEntry() { return CrossPromoteBundleVideo::Instance && CrossPromoteBundleVideo::Instance->LoadAd(); }

// Returns a task that ends when the page is closed. Only the page holds its source: a coroutine that held it while
// waiting for it would keep itself alive after the page is gone.
Task<> ShowPage() {
    TaskSource<> closed;
    Action<> close = [closed] { closed.Succeed(); };
    CrossPromoteBundleVideo::Instance->SetFinishAction(close, close);
    CrossPromoteBundleVideo::Instance->InitAd();
    return closed.GetTask();
}

} // namespace

std::shared_ptr<IRewardedAd> CrossPromoManager::CreateRewardedAdUnit(const std::string& adUnitId) {
    return AdExtensions::AsRewardedAd(CreateInterstitialAdUnit(adUnitId));
}

std::shared_ptr<IInterstitialAd> CrossPromoManager::CreateInterstitialAdUnit(const std::string& adUnitId) {
    return std::make_shared<CrossPromoInterstitial>(adUnitId, m_Reporter);
}

Task<bool> CrossPromoInterstitial::Load() { co_return DrawEntry(); }

bool CrossPromoInterstitial::IsAdLoaded() const {
    return CrossPromoteBundleVideo::Instance && CrossPromoteBundleVideo::Instance->IsAllLoaded();
}

Task<InterstitialAd::IResult> CrossPromoInterstitial::TryShow() {
    auto self = shared_from_this();
    Log::Info("CrossPromoInterstitial: Watching ad.");
    if (!DrawEntry()) {
        m_Reporter.Report(AdEvent::ShowFailed, NETWORK_TYPE, *this);
        co_return InterstitialAd::Error{"Unexpected error when trying to show."};
    }
    m_Reporter.Report(AdEvent::Show, NETWORK_TYPE, *this);
    onAdOpened();
    co_await ShowPage();
    m_Reporter.Report(AdEvent::WatchSuccess, NETWORK_TYPE, *this);
    co_return InterstitialAd::Shown{};
}

} // namespace services
