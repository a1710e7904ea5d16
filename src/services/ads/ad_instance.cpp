/*
 * Drives one ad unit through Initial, Loading, Loaded and Penalized. UpdateState is the step
 * called from outside: it creates the unit, follows what the unit says about being loaded, and
 * starts TryLoad, which runs on by itself and ends in Loaded or in Penalize. Show puts the state
 * back to Initial, so a later UpdateState can load again. Both loads and shows are bounded by
 * ResultWithin, and m_State is what these coroutines share.
 */
#include "services/ads/ad_instance.h"

#include "engine/basics/time.h"

namespace services {

namespace {

constexpr double ShowLimitSeconds = 30;

// Returns the task's result, or none after so many seconds of game time. The task itself goes on.
template <class T>
Task<Option<T>> ResultWithin(Task<T> task, double seconds) {
    // The limit is checked once per time update: with seconds 30 and Now at 100, waiting stops at
    // the first update that reaches 130.
    double limit = Time::Now() + seconds;
    while (!task.Done() && Time::Now() < limit) co_await AfterTimeUpdate();
    // Asks Done again, so a task that finished in the same update as the limit still delivers its
    // result.
    co_return task.Done() ? Option<T>::Some(task.Result()) : None::_;
}

} // namespace

template <class TAdUnit, class TShowResult>
AdInstance<TAdUnit, TShowResult>::AdInstance(std::shared_ptr<IAdNetwork> network, AdType adType, std::string adUnitName,
                                             CreateAdUnit createAdUnit, TShowResult successResult,
                                             Config::WaterfallSettings waterfallSettings)
    : m_Network(std::move(network))
    , m_AdType(adType)
    , m_AdUnitName(std::move(adUnitName))
    , m_CreateAdUnit(std::move(createAdUnit))
    , m_SuccessResult(std::move(successResult))
    , m_Settings(waterfallSettings) {}

template <class TAdUnit, class TShowResult>
AdInstance<>::StartedLoadingAd AdInstance<TAdUnit, TShowResult>::UpdateState(bool canLoad) {
    using enum AdInstance<>::StartedLoadingAd;
    // Creation waits for the network, so until then each call returns No and the state stays
    // Initial. Once made, the unit is kept for later loads.
    if (!m_AdUnit) {
        if (!m_Network->IsInitialized()) return No;
        m_AdUnit = m_CreateAdUnit(*m_Network, m_AdUnitName);
    }
    if (m_AdUnit->IsAdLoaded()) {
        if (!IsReady() && !m_AdUnit->settings().canLoadOutOfPlace)
            LogMessage("Ad state changed to loaded out of place. Current state " + ToText(m_State) + ".", LogT::Error);
        m_State = AdState::Loaded;
    } else if (IsReady()) { // used up, or expired
        m_State = AdState::Initial;
    } else if (m_State == AdState::Initial && canLoad) {
        m_State = AdState::Loading;
        TryLoad().Forget();
        return Yes;
    }
    return No;
}

template <class TAdUnit, class TShowResult>
Task<> AdInstance<TAdUnit, TShowResult>::TryLoad() {
    // Holds the instance through the load and the penalty; Penalize takes no reference of its own
    // and relies on this one.
    auto self = this->shared_from_this();
    Option<bool> isLoaded;
    try {
        Task<bool> load = m_AdUnit->Load();
        isLoaded = co_await ResultWithin(load, m_Settings.loadRequestTimeout);
    } catch (const CancelledError&) { // the game is quitting
        throw;
    } catch (const std::exception&) { // a unit that stayed Loading would block its waterfall for good
        Log::Exception(std::current_exception());
    }
    // A timeout, a logged exception and a plain false all arrive here as not loaded. The penalty
    // is awaited here because a catch block can't contain co_await.
    if (isLoaded.GetOrElse(false))
        m_State = AdState::Loaded;
    else
        co_await Penalize();
}

template <class TAdUnit, class TShowResult>
Task<> AdInstance<TAdUnit, TShowResult>::Penalize() {
    m_State = AdState::Penalized;
    // Penalized blocks new loads, since UpdateState starts one only from Initial. UpdateState may
    // have moved the state to Loaded during the wait, so it is reset only if still Penalized.
    co_await After(static_cast<float>(m_Settings.penaltyDuration), Clock::Real);
    if (m_State == AdState::Penalized)
        m_State = AdState::Initial;
    else
        LogMessage("Ad was penalized, but state was " + ToText(m_State) + " after penalty.", LogT::Error);
}

template <class TAdUnit, class TShowResult>
Task<TShowResult> AdInstance<TAdUnit, TShowResult>::Show() {
    auto self = this->shared_from_this();
    LogMessage("Showing ad. Current state " + ToText(m_State) + ".", LogT::Info);
    // Leaves Loaded before the ad opens, so IsReady turns false as soon as the show begins.
    m_State = AdState::Initial;
    Task<TShowResult> show = m_AdUnit->TryShow();
    Option<TShowResult> result = co_await ResultWithin(show, ShowLimitSeconds);
    LogMessage(result ? "Ad showed successfully, result - " + result->ToString() + "."
                      : "Time out while waiting for a result. Returning success result.",
               LogT::Info);
    // An error that arrives in time is returned as it is; only after 30 seconds without a result
    // does m_SuccessResult step in, which for rewarded instances means the user is rewarded.
    co_return result.GetOrElse(m_SuccessResult);
}

template <class TAdUnit, class TShowResult>
std::string AdInstance<TAdUnit, TShowResult>::DebugName() const {
    return "[" + ToText(adNetwork()) + ":" + ToText(m_AdType) + ", adUnitName=" + m_AdUnitName + "]";
}

template <class TAdUnit, class TShowResult>
void AdInstance<TAdUnit, TShowResult>::LogMessage(const std::string& message, LogT level) const {
    Log::LogT("AdInstance: " + DebugName() + ": " + message, level);
}

// The member templates are defined only here, so these two instantiations are the ones other
// sources can link to.
template class AdInstance<IRewardedAd, RewardedAd::IResult>;
template class AdInstance<IInterstitialAd, InterstitialAd::IResult>;

std::shared_ptr<RewardedInstance> AdInstance<>::CreateRewarded(std::shared_ptr<IAdNetwork> adNet, std::string adUnit,
                                                               Config::WaterfallSettings waterfallSettings) {
    return std::make_shared<RewardedInstance>(std::move(adNet), AdType::Rewarded, std::move(adUnit),
                                              &IAdNetwork::CreateRewardedAdUnit, RewardedAd::Shown{true},
                                              waterfallSettings);
}

std::shared_ptr<RewardedInstance>
AdInstance<>::CreateInterstitialAsRewarded(std::shared_ptr<IAdNetwork> adNet, std::string adUnit,
                                           Config::WaterfallSettings waterfallSettings) {
    auto create = [](IAdNetwork& network, const std::string& id) {
        return AdExtensions::AsRewardedAd(network.CreateInterstitialAdUnit(id));
    };
    return std::make_shared<RewardedInstance>(std::move(adNet), AdType::Rewarded, std::move(adUnit), create,
                                              RewardedAd::Shown{true}, waterfallSettings);
}

std::shared_ptr<InterstitialInstance> AdInstance<>::CreateInterstitial(std::shared_ptr<IAdNetwork> adNet,
                                                                       std::string adUnit,
                                                                       Config::WaterfallSettings waterfallSettings) {
    return std::make_shared<InterstitialInstance>(std::move(adNet), AdType::Interstitial, std::move(adUnit),
                                                  &IAdNetwork::CreateInterstitialAdUnit, InterstitialAd::Shown{},
                                                  waterfallSettings);
}

} // namespace services
