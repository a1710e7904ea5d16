#pragma once

#include "library/reactive/rx_ref.h"
#include "services/ads/interstitial_ads_provider.h"
#include "services/ads/waterfall.h"
#include "services/remote/config_value.h"

#include <map>

namespace services {

class IAttributionReporter;

enum class InterstitialAdShowResult : int32_t { Shown, Error, NoAd, NotInitialized };
ENUM_NAMES(InterstitialAdShowResult, Shown, Error, NoAd, NotInitialized)
enum class RewardedAdShowResult : int32_t { ShownCancelled, ShownWatched, Error, NoAd, NotInitialized };
ENUM_NAMES(RewardedAdShowResult, ShownCancelled, ShownWatched, Error, NoAd, NotInitialized)

// The game's one entry to advertisements. `AdsManager::Instance()` holds the current one.
class IAdsManager {
public:
    virtual ~IAdsManager() = default;
    virtual Task<RewardedAdShowResult> ShowRewarded() = 0;
    virtual IInterstitialResult GetInterstitial() = 0;
    virtual bool IsRewardedAvailable() const = 0;
    virtual bool IsInitializedAndEnabled() const = 0;
    virtual std::vector<AdNetworkType> GetAllAvailableAdsFor(AdType adType) const = 0;
    virtual void GameplayStart() {}
    virtual void GamePlayStop() {}
    virtual void RegisterLevelChange() = 0;
};

// The working manager. Lets its two waterfalls load once a second while the application is active. The start-up
// replaces it when the remote configuration arrives; its units and adapters go on to the next one.
class AdsManager final : public IAdsManager, public IDisposable, public std::enable_shared_from_this<AdsManager> {
public:
    using AdNetworks = std::map<AdNetworkType, std::shared_ptr<IAdNetwork>>;

    static inline const RemoteConfigKey ADS_PRIORITY{"AdsPriority"};
    static inline const RemoteConfigKey CAN_WATCH_ADS{"CanWatchAds"};

    static IRxVal<std::shared_ptr<IAdsManager>> Instance() { return Current(); }

    // Installs a manager from the local configuration, and another when the remote one arrives. Call once.
    // `attributionReporter` must live as long as ads are shown.
    static Task<> Initialize(IAttributionReporter& attributionReporter);
    static bool CanWatchAds();
    // Disposes of the current manager and goes back to the state before `Initialize`.
    static void Uninstall();

    static void Log(const std::string& message, LogT level);

    // Returns a manager that has started its loop.
    static std::shared_ptr<AdsManager> Create(std::shared_ptr<RewardedWaterfall> rewardedAdWaterfall,
                                              std::shared_ptr<InterstitialWaterfall> interstitialAdWaterfall,
                                              AdNetworks adNetworks);

    Task<RewardedAdShowResult> ShowRewarded() override;
    IInterstitialResult GetInterstitial() override { return m_InterstitialAdsProvider.TryGetInterstitial(); }
    bool IsRewardedAvailable() const override { return m_Rewarded->adAvailable(); }
    bool IsInitializedAndEnabled() const override { return true; }
    std::vector<AdNetworkType> GetAllAvailableAdsFor(AdType adType) const override;
    void GameplayStart() override;
    void GamePlayStop() override;
    void RegisterLevelChange() override { m_InterstitialAdsProvider.RegisterLevelChange(); }
    // Ends the loading steps. A show that is under way still finishes.
    void Dispose() override;

    // For InterstitialAdsProvider: these two apply no cap.
    bool IsInterstitialAvailable() const { return m_Interstitial->adAvailable(); }
    Task<InterstitialAdShowResult> TryShowInterstitial();

private:
    AdsManager() = default;
    static const IRxRef<std::shared_ptr<IAdsManager>>& Current();

    // The start-up, in ads_start_up.cpp.
    static void InitializeManagerWithLocalConfig(IAttributionReporter& attributionReporter);
    static void SetAdsManager(const Config& cfg, IAttributionReporter& attributionReporter);
    static std::shared_ptr<AdsManager> FromConfig(const Config& cfg, IAttributionReporter& attributionReporter);

    void FollowPauseAndFocus();
    Task<> RunUpdateManagerStatesLoop();
    void UpdateManagerStates();

    static inline int32_t debugInstanceIndex = 0; // managers made in this run

    std::shared_ptr<RewardedWaterfall> m_Rewarded;
    std::shared_ptr<InterstitialWaterfall> m_Interstitial;
    AdNetworks m_AdNetworks;
    InterstitialAdsProvider m_InterstitialAdsProvider{*this};
    bool m_ShouldUpdateManager = true; // false while paused or without focus
    bool m_RunAsyncTaskLoop = true;
    Ref<SceneObject> m_PauseHandler, m_FocusHandler;
    std::vector<Disposable> m_Subscriptions;
};

namespace AdsBinding {

// Holds true while a working manager is installed.
const IRxRef<bool>& isInitializedAndEnabledRx();

} // namespace AdsBinding

} // namespace services
