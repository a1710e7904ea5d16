/*
 * Runs the two waterfalls on a one-second loop and turns the outcome of their shows into the
 * results the game sees. Create wires a manager in order: waterfalls, loop, pause and focus
 * handlers, debug tester. The handlers set m_ShouldUpdateManager, which the loop reads before each
 * step; Dispose clears m_RunAsyncTaskLoop, which ends the loop at its next check. Shows go
 * straight to a waterfall and aren't stopped by either flag.
 */
#include "services/ads/ads_manager.h"

#include "engine/objects/scene_object.h"
#include "engine/objects/world.h"
#include "library/core/components/application_forwarders.h"
#include "services/ads/debug_tester.h"
#include "services/ads/placeholder_managers.h"

namespace services {

namespace {

constexpr float UpdateSeconds = 1; // real time

SceneObject& CreateHandler(std::string name) {
    SceneObject& handler = World::Create(std::move(name));
    World::KeepAcrossScenes(handler);
    return handler;
}

} // namespace

const IRxRef<std::shared_ptr<IAdsManager>>& AdsManager::Current() {
    // A local static is built on the first call, so this is ready even for code that runs during
    // static initialization; it starts out with AdsManagerNotInitialized.
    static const RxRef<std::shared_ptr<IAdsManager>> current(AdsManagerNotInitialized::instance());
    return current;
}

const IRxRef<bool>& AdsBinding::isInitializedAndEnabledRx() {
    static const RxRef<bool> isInitializedAndEnabled(false);
    return isInitializedAndEnabled;
}

// Needs the qualified name library::Log, because inside the class Log means this method.
void AdsManager::Log(const std::string& message, LogT level) { library::Log::LogT("AdsManager: " + message, level); }

std::shared_ptr<AdsManager> AdsManager::Create(std::shared_ptr<RewardedWaterfall> rewardedAdWaterfall,
                                               std::shared_ptr<InterstitialWaterfall> interstitialAdWaterfall,
                                               AdNetworks adNetworks) {
    // The constructor is private, so make_shared can't reach it. A shared_ptr must own the manager
    // before the loop starts, since the loop calls shared_from_this.
    std::shared_ptr<AdsManager> manager(new AdsManager);
    Log("Initializing ads manager instance, debugInstanceIndex=" + ToText(++debugInstanceIndex) + ".", LogT::Debug);
    manager->m_Rewarded = std::move(rewardedAdWaterfall);
    manager->m_Interstitial = std::move(interstitialAdWaterfall);
    manager->m_AdNetworks = std::move(adNetworks);
    manager->RunUpdateManagerStatesLoop().Forget();
    manager->FollowPauseAndFocus();
    manager->m_Subscriptions.push_back(std::make_shared<DebugTester>(manager->m_Rewarded, manager->m_Interstitial));
    return manager;
}

// The loop keeps the manager alive until `Dispose`, which ends these subscriptions.
void AdsManager::FollowPauseAndFocus() {
    m_PauseHandler = &CreateHandler("AdsManager pause handler");
    m_FocusHandler = &CreateHandler("AdsManager focus handler");
    auto& pause = m_PauseHandler->Add<OnApplicationPauseForwarder>().onApplicationPauseChanged();
    auto& focus = m_FocusHandler->Add<OnApplicationFocusForwarder>().onApplicationFocusChanged();
    m_Subscriptions.push_back(pause.Subscribe([this](bool paused) {
        m_ShouldUpdateManager = !paused;
        Log("game pause state =[" + ToText(paused) + "].", LogT::Info);
    }));
    m_Subscriptions.push_back(focus.Subscribe([this](bool hasFocus) {
        m_ShouldUpdateManager = hasFocus;
        Log("game focus state =[" + ToText(hasFocus) + "].", LogT::Info);
    }));
}

void AdsManager::Dispose() {
    m_RunAsyncTaskLoop = false;
    // Takes the list out of the member first, so this doesn't walk a list that a subscription's
    // Dispose could change. The pause and focus subscriptions capture a bare this and must end
    // before the manager goes.
    for (const Disposable& subscription : std::exchange(m_Subscriptions, {})) subscription->Dispose();
    World::Destroy(m_PauseHandler);
    World::Destroy(m_FocusHandler);
}

Task<> AdsManager::RunUpdateManagerStatesLoop() {
    auto self = shared_from_this();
    co_await After(UpdateSeconds, Clock::Real);
    // Checked right after each wait, so no new step starts once Dispose was called; the loop may
    // still hold the manager for about one more second.
    while (m_RunAsyncTaskLoop) {
        if (m_ShouldUpdateManager) UpdateManagerStates();
        co_await After(UpdateSeconds, Clock::Real);
    }
}

void AdsManager::UpdateManagerStates() {
    m_Rewarded->UpdateState();
    m_Interstitial->UpdateState();
}

Task<InterstitialAdShowResult> AdsManager::TryShowInterstitial() {
    if (!m_ShouldUpdateManager) Log("Trying to show interstitial ad but shouldUpdateManager is false.", LogT::Error);
    InterstitialWaterfall::Outcome outcome = co_await m_Interstitial->ShowAdForResult();
    const auto& [result, adUnit] = outcome;
    Log("Interstitial ad [" + adUnit + "] was shown, with result " + ToText(result), LogT::Info);
    if (!result) co_return InterstitialAdShowResult::NoAd;
    co_return result->shown() ? InterstitialAdShowResult::Shown : InterstitialAdShowResult::Error;
}

Task<RewardedAdShowResult> AdsManager::ShowRewarded() {
    // Dispose may end the loop, and with it the loop's hold on the manager, while the ad is open;
    // m_InterstitialAdsProvider is still needed afterwards.
    auto self = shared_from_this();
    Log("Trying to show rewarded ad. debugInstanceIndex=" + ToText(debugInstanceIndex), LogT::Info);
    if (!m_ShouldUpdateManager) Log("Trying to show rewarded ad but shouldUpdateManager is false.", LogT::Error);
    RewardedWaterfall::Outcome outcome = co_await m_Rewarded->ShowAdForResult();
    const auto& [result, adUnit] = outcome;
    Log("Rewarded ad [" + adUnit + "] was shown, with result " + ToText(result), LogT::Info);
    if (!result) co_return RewardedAdShowResult::NoAd;
    if (result->failed()) co_return RewardedAdShowResult::Error;
    if (!result->shown()->userRewarded) co_return RewardedAdShowResult::ShownCancelled;
    // Reached only for a rewarded view; a missing ad, an error or a cancelled view returns above
    // and leaves the interstitial provider untouched.
    m_InterstitialAdsProvider.RegisterRewardedAdShown();
    co_return RewardedAdShowResult::ShownWatched;
}

std::vector<AdNetworkType> AdsManager::GetAllAvailableAdsFor(AdType adType) const {
    switch (adType) {
    case AdType::Rewarded: return m_Rewarded->GetAllAvailableAds();
    case AdType::Interstitial: return m_Interstitial->GetAllAvailableAds();
    }
    // Reached only by a value outside the enum, since both of its members return above.
    throw OutOfRangeError("adType");
}

void AdsManager::GameplayStart() {
    for (const auto& [type, network] : m_AdNetworks) network->GameplayStart();
}

void AdsManager::GamePlayStop() {
    for (const auto& [type, network] : m_AdNetworks) network->GamePlayStop();
}

} // namespace services
