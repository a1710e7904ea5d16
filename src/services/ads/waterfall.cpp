/*
 * Spreads out the loading of several ad units and shows the first ready one in their order.
 * Regular calls to the state update start loads within the limits on number and spacing. A show
 * walks the same list, and may pass a failure on to the next ready unit until a time limit runs
 * out.
 */
#include "services/ads/waterfall.h"

#include "engine/basics/time.h"

#include <algorithm>

namespace services {

template <class TAd, class TResult>
Waterfall<TAd, TResult>::Waterfall(Ads ads, Config::WaterfallSettings waterfallSettings, double canLoadInitialAdAt,
                                   AdType adType)
    : m_Ads(std::move(ads))
    , m_Settings(waterfallSettings)
    , m_CanLoadNextAdAt(canLoadInitialAdAt)
    , m_AdType(adType) {}

// The count isn't updated during the pass: when nothing is loading, all units start together.
template <class TAd, class TResult>
void Waterfall<TAd, TResult>::UpdateState() {
    auto loading = std::ranges::count_if(m_Ads, &Instance::IsLoading);
    for (const auto& ad : m_Ads) {
        // With a limit of 3, one unit loading and a next time of 50, no load starts at 49. At 51
        // the first willing unit starts and moves the time on by the delay, which holds back the
        // units after it. Each unit is updated even when it may not load.
        bool canLoad =
            loading == 0 || (loading < m_Settings.maxConcurrentLoadRequests && m_CanLoadNextAdAt < Time::Unscaled());
        if (ad->UpdateState(canLoad) == AdInstance<>::StartedLoadingAd::Yes)
            m_CanLoadNextAdAt = Time::Unscaled() + m_Settings.delayBetweenLoads;
    }
}

template <class TAd, class TResult>
std::vector<AdNetworkType> Waterfall<TAd, TResult>::GetAllAvailableAds() const {
    std::vector<AdNetworkType> networks;
    for (const auto& ad : m_Ads)
        if (ad->IsReady()) networks.push_back(ad->adNetwork());
    return networks;
}

template <class TAd, class TResult>
auto Waterfall<TAd, TResult>::ShowAdForResult() -> Task<Outcome> {
    // Keeps the list alive while the loop waits for an ad.
    auto self = this->shared_from_this();
    // Fixed before the first show, so time spent in failing shows counts. With a limit of 5 and a
    // start at 100, a failure at 104 tries the next unit, but one at 106 ends the search with that
    // error as the result.
    double lastFallbackAt = Time::Unscaled() + m_Settings.maxFallbackDurationAfterFailedShow;
    for (const auto& ad : m_Ads) {
        if (!ad->IsReady()) {
            Log::Debug("Waterfall: ad not ready for instance " + ad->DebugName() + ".");
            continue;
        }
        TResult result = co_await ad->Show();
        if (HandleAd(*ad, result, Time::Unscaled() <= lastFallbackAt) == AdHandleResult::Return) {
            Log::Debug("Waterfall: Ad show resulted in Return. Returning with a show result. Ad=" + ad->DebugName());
            co_return Outcome(Some::a(result), ad->adUnitName());
        }
        Log::Debug("Waterfall: Ad show resulted in Continue. Trying to show another ad. Ad=" + ad->DebugName());
    }
    // Also reached when the last ready unit failed in time: its error is then only in the log, and
    // the outcome is empty.
    Log::Info("Waterfall: Could not find any ad to show.");
    co_return Outcome();
}

template <class TAd, class TResult>
auto Waterfall<TAd, TResult>::HandleAd(const Instance& ad, const TResult& result, bool canFallback) const
    -> AdHandleResult {
    if (result.shown()) {
        Log::Info("Ad=" + ad.DebugName() + " shown.");
        return AdHandleResult::Return;
    }
    std::string kind = m_AdType == AdType::Rewarded ? "rewarded" : "interstitial";
    Log::Error("Error when trying to show " + kind + " ad. Ad=" + ad.DebugName() + ", error=" + ToText(result) + ".");
    if (canFallback) return AdHandleResult::Continue;
    Log::Error("Could not fall back after error, because the wait time was too long.");
    return AdHandleResult::Return;
}

// The member definitions are in this source file, so other code can link only against the kinds
// instantiated here.
template class Waterfall<IRewardedAd, RewardedAd::IResult>;
template class Waterfall<IInterstitialAd, InterstitialAd::IResult>;

} // namespace services
