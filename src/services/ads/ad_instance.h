#pragma once

#include "library/core/log.h"
#include "services/ads/config.h"

#include <functional>

namespace services {

template <class TAdUnit = void, class TShowResult = void>
class AdInstance;

using RewardedInstance = AdInstance<IRewardedAd, RewardedAd::IResult>;
using InterstitialInstance = AdInstance<IInterstitialAd, InterstitialAd::IResult>;

enum class AdState : int32_t { Initial, Loading, Loaded, Penalized };
ENUM_NAMES(AdState, Initial, Loading, Loaded, Penalized)

template <>
class AdInstance<> {
public:
    using State = AdState;
    enum class StartedLoadingAd : uint8_t { Yes, No };

    static std::shared_ptr<RewardedInstance> CreateRewarded(std::shared_ptr<IAdNetwork> adNet, std::string adUnit,
                                                            Config::WaterfallSettings waterfallSettings);
    static std::shared_ptr<RewardedInstance> CreateInterstitialAsRewarded(std::shared_ptr<IAdNetwork> adNet,
                                                                          std::string adUnit,
                                                                          Config::WaterfallSettings waterfallSettings);
    static std::shared_ptr<InterstitialInstance> CreateInterstitial(std::shared_ptr<IAdNetwork> adNet,
                                                                    std::string adUnit,
                                                                    Config::WaterfallSettings waterfallSettings);
};

// One configured ad unit as a Waterfall sees it. Creates the network's unit once the network is ready, limits the time
// of its loads and shows, and rests it for a while after a failed load. Outlives its Waterfall if the next
// configuration names the same unit.
template <class TAdUnit, class TShowResult>
class AdInstance : public std::enable_shared_from_this<AdInstance<TAdUnit, TShowResult>> {
public:
    using CreateAdUnit = std::function<std::shared_ptr<TAdUnit>(IAdNetwork& network, const std::string& id)>;

    // `successResult` stands for a show that didn't report its end in time.
    AdInstance(std::shared_ptr<IAdNetwork> network, AdType adType, std::string adUnitName, CreateAdUnit createAdUnit,
               TShowResult successResult, Config::WaterfallSettings waterfallSettings);

    // Takes one step of the state machine.
    AdInstance<>::StartedLoadingAd UpdateState(bool canLoad);
    // Call only while `IsReady`.
    Task<TShowResult> Show();

    AdState state() const { return m_State; }
    bool IsReady() const { return m_State == AdState::Loaded; }
    bool IsLoading() const { return m_State == AdState::Loading; }
    AdNetworkType adNetwork() const { return m_Network->GetAdNetworkType(); }
    const std::string& adUnitName() const { return m_AdUnitName; }
    // Returns null until the network is ready.
    const std::shared_ptr<TAdUnit>& debugAdUnit() const { return m_AdUnit; }
    std::string DebugName() const;

private:
    Task<> TryLoad();
    Task<> Penalize();
    void LogMessage(const std::string& message, LogT level) const;

    std::shared_ptr<IAdNetwork> m_Network;
    AdType m_AdType;
    std::string m_AdUnitName;
    CreateAdUnit m_CreateAdUnit;
    TShowResult m_SuccessResult;
    Config::WaterfallSettings m_Settings;
    std::shared_ptr<TAdUnit> m_AdUnit;
    AdState m_State = AdState::Initial;
};

} // namespace services
