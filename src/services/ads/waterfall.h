#pragma once

#include "services/ads/ad_instance.h"

namespace services {

// The ad units of one kind in the order of priority. Limits their loads, and shows the first that is ready. Must be
// owned by a shared_ptr.
template <class TAd, class TResult>
class Waterfall : public std::enable_shared_from_this<Waterfall<TAd, TResult>> {
public:
    using Instance = AdInstance<TAd, TResult>;
    using Ads = std::vector<std::shared_ptr<Instance>>;
    // The show's result and its unit's id; none and "" if no unit showed.
    using Outcome = std::pair<Option<TResult>, std::string>;

    // Times are seconds of unscaled time.
    Waterfall(Ads ads, Config::WaterfallSettings waterfallSettings, double canLoadInitialAdAt, AdType adType);

    void UpdateState();
    bool adAvailable() const { return !GetAllAvailableAds().empty(); }
    std::vector<AdNetworkType> GetAllAvailableAds() const;
    // Goes on to the next ready unit if a show fails soon enough.
    Task<Outcome> ShowAdForResult();
    const Ads& debugAllAds() const { return m_Ads; }

private:
    enum class AdHandleResult { Continue, Return };
    AdHandleResult HandleAd(const Instance& ad, const TResult& result, bool canFallback) const;

    Ads m_Ads;
    Config::WaterfallSettings m_Settings;
    double m_CanLoadNextAdAt; // holds a load back only while another is under way
    AdType m_AdType;
};

using RewardedWaterfall = Waterfall<IRewardedAd, RewardedAd::IResult>;
using InterstitialWaterfall = Waterfall<IInterstitialAd, InterstitialAd::IResult>;

} // namespace services
