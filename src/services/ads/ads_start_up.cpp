// The static members of AdsManager that build managers from the configuration and install them.

#include "engine/basics/time.h"
#include "services/ads/ads_manager.h"
#include "services/ads/cross_promo.h"
#include "services/ads/debug_tester.h"
#include "services/ads/mediation.h"
#include "services/ads/placeholder_managers.h"
#include "services/language/system_language.h"
#include "services/remote/remote_config.h"

namespace services {

namespace {

constexpr float RemotePollSeconds = 1;
constexpr double FirstInterstitialLoadDelaySeconds = 5;

using AdNetworks = AdsManager::AdNetworks;

bool IsRemoteFetched() { return RemoteConfig::instance().remoteFetched().isCompleted(); }

template <class E>
bool IsMember(E value) {
    return std::ranges::count(NamesOf<E>(), static_cast<int64_t>(value), &EnumName::value) > 0;
}

// Turns units into instances. A unit that `previous` had keeps its instance, and so its loaded ad. `create` returns
// null to drop a unit.
template <class W, class Create>
typename W::Ads MakeInstances(const std::vector<Config::AdUnit>& units, const AdNetworks& adNetworks, const W* previous,
                              Create create) {
    typename W::Ads instances, known = previous ? previous->debugAllAds() : typename W::Ads();
    for (const Config::AdUnit& unit : units) {
        auto network = adNetworks.find(unit.adNetwork);
        auto same = std::ranges::find_if(known, [&](const auto& instance) {
            return instance->adNetwork() == unit.adNetwork && instance->adUnitName() == unit.adUnitId;
        });
        if (network == adNetworks.end())
            Log::Error("AdsManager: Could not find ad network: " + ToText(unit.adNetwork));
        else if (same != known.end())
            instances.push_back(*same);
        else if (!IsMember(unit.adType))
            Log::Error("AdsManager: Client does not support AdType [" + ToText(unit.adType) + "].");
        else if (auto instance = create(network->second, unit))
            instances.push_back(instance);
    }
    return instances;
}

AdNetworks InitializeAdNetworks(const std::vector<AdNetworkType>& adNetworkTypes, const Config& cfg,
                                const AdEventsReporter& adEventsReporter) {
    std::string names;
    for (AdNetworkType type : adNetworkTypes) names += (names.empty() ? "" : ", ") + ToText(type);
    AdsManager::Log("Initializing ad networks: " + names, LogT::Info);

    AdNetworks adNetworks;
    for (AdNetworkType type : adNetworkTypes) {
        if (type == AdNetworkType::CrossPromo)
            adNetworks[type] = std::make_shared<CrossPromoManager>(adEventsReporter);
        else if (type == AdNetworkType::Mediation)
            adNetworks[type] = std::make_shared<MediationAN>(cfg, adEventsReporter);
        else if (!IsMember(type))
            AdsManager::Log("Client does not support AdNetworkType [" + ToText(type) + "].", LogT::Error);
    }
    return adNetworks;
}

// `previous` may be null, here and below.
std::shared_ptr<RewardedWaterfall> InitializeRewardedAds(const AdNetworks& adNetworks, const Config& config,
                                                         const RewardedWaterfall* previous) {
    auto create = [&](const std::shared_ptr<IAdNetwork>& network, const Config::AdUnit& unit) {
        auto make =
            unit.adType == AdType::Rewarded ? AdInstance<>::CreateRewarded : AdInstance<>::CreateInterstitialAsRewarded;
        return make(network, unit.adUnitId, config.waterfallSettings);
    };
    RewardedWaterfall::Ads ads = MakeInstances(config.pullRewardedAds, adNetworks, previous, create);
    for (size_t i = 0; i < ads.size(); i++)
        AdsManager::Log("Ad waterfall rewarded ads. Ad[" + ToText(i) + "]: " + ads[i]->DebugName() + ".", LogT::Debug);
    return std::make_shared<RewardedWaterfall>(ads, config.waterfallSettings, Time::Unscaled(), AdType::Rewarded);
}

std::shared_ptr<InterstitialWaterfall> InitializeInterstitialAds(const AdNetworks& adNetworks, const Config& config,
                                                                 const InterstitialWaterfall* previous) {
    auto create = [&](const std::shared_ptr<IAdNetwork>& network, const Config::AdUnit& unit) {
        if (unit.adType == AdType::Interstitial)
            return AdInstance<>::CreateInterstitial(network, unit.adUnitId, config.waterfallSettings);
        AdsManager::Log("Push rewarded ads are not supported. Ignoring config value for: [" +
                            ReadableName(typeid(*network)) + ", " + unit.adUnitId + "].",
                        LogT::Error);
        return std::shared_ptr<InterstitialInstance>();
    };
    return std::make_shared<InterstitialWaterfall>(
        MakeInstances(config.pushAds, adNetworks, previous, create), config.waterfallSettings,
        Time::Unscaled() + FirstInterstitialLoadDelaySeconds, AdType::Interstitial);
}

} // namespace

Task<> AdsManager::Initialize(IAttributionReporter& attributionReporter) {
    AddAdsValidationButtons().Forget();
    bool initializedWithDefaultConfig = !IsRemoteFetched();
    if (initializedWithDefaultConfig) InitializeManagerWithLocalConfig(attributionReporter);
    while (!IsRemoteFetched()) co_await After(RemotePollSeconds, Clock::Unscaled);

    if (Option<Config> remote = Config::Parse(RemoteConfig::instance().string_().GetUnreliable(ADS_PRIORITY))) {
        if (initializedWithDefaultConfig) Analytics::instance().LogEvent("ADS_Remote_Fetched_After_Timeout");
        SetAdsManager(*remote, attributionReporter);
    } else {
        Log("Remote ads config could not be parsed.", LogT::Error);
        if (!initializedWithDefaultConfig) InitializeManagerWithLocalConfig(attributionReporter);
    }
}

void AdsManager::InitializeManagerWithLocalConfig(IAttributionReporter& attributionReporter) {
    Log("Initializing ads manager with local config.", LogT::Info);
    Option<Config> local = Config::Parse(RemoteConfig::instance().string_().GetLocal(ADS_PRIORITY));
    SetAdsManager(local.GetOrThrow("Local ads config could not be parsed. Should not happen."), attributionReporter);
}

// Before the fetch, the build's setting counts: a game without advertisements never asks for any.
bool AdsManager::CanWatchAds() {
    bool isAllowed = RemoteConfig::instance().bool_().GetUnreliable(CAN_WATCH_ADS);
    return isAllowed && (IsRemoteFetched() || PreferredLanguage() != SystemLanguage::Portuguese);
}

void AdsManager::SetAdsManager(const Config& cfg, IAttributionReporter& attributionReporter) {
    bool canWatchAds = CanWatchAds();
    if (auto previous = std::dynamic_pointer_cast<IDisposable>(Current().value())) previous->Dispose();
    std::shared_ptr<IAdsManager> manager = AdsManagerNonOperational::instance();
    if (canWatchAds) manager = FromConfig(cfg, attributionReporter);
    Current().value(manager);
    AdsBinding::isInitializedAndEnabledRx().value(manager->IsInitializedAndEnabled());
}

void AdsManager::Uninstall() {
    if (auto previous = std::dynamic_pointer_cast<IDisposable>(Current().value())) previous->Dispose();
    Current().value(AdsManagerNotInitialized::instance());
    AdsBinding::isInitializedAndEnabledRx().value(false);
}

std::shared_ptr<AdsManager> AdsManager::FromConfig(const Config& cfg, IAttributionReporter& attributionReporter) {
    auto previous = std::dynamic_pointer_cast<AdsManager>(Current().value());
    AdNetworks adNetworks = previous ? previous->m_AdNetworks : AdNetworks();
    std::vector<AdNetworkType> missing;
    for (const auto* units : {&cfg.pushAds, &cfg.pullRewardedAds})
        for (const Config::AdUnit& unit : *units)
            if (!adNetworks.contains(unit.adNetwork) && std::ranges::count(missing, unit.adNetwork) == 0)
                missing.push_back(unit.adNetwork);
    adNetworks.merge(InitializeAdNetworks(missing, cfg, AdEventsReporter(attributionReporter)));

    auto rewarded = InitializeRewardedAds(adNetworks, cfg, previous ? previous->m_Rewarded.get() : nullptr);
    auto interstitial = InitializeInterstitialAds(adNetworks, cfg, previous ? previous->m_Interstitial.get() : nullptr);
    return Create(std::move(rewarded), std::move(interstitial), std::move(adNetworks));
}

} // namespace services
