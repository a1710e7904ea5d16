/*
 * Gives testers console buttons that exercise ads by hand and check the device and configuration
 * behind them. The tester waits for the console's first opening, then walks both waterfalls and
 * makes a group of buttons for each unit they hold. Each button works on the unit or instance it
 * captured, and its outcome goes to a console popup or, for a finished show, to the log. The
 * validation buttons need no waterfall and are added by a separate task.
 */
#include "services/ads/debug_tester.h"

#include "engine/basics/console.h"
#include "engine/outside/advertising_id.h"
#include "library/futures/combinators.h"
#include "services/ads/ads_manager.h"
#include "services/console/dev_console.h"
#include "services/remote/remote_config.h"

namespace services {

namespace {

using Style = PopupMessage::MessageStyle;

void Fail(const std::string& text) { DevConsole::Instance().ShowMessage("Fail", text, Style::Error); }
void Succeed(const std::string& text) { DevConsole::Instance().ShowMessage("Success!", text, Style::Success); }

// The console would cover the cross-promotion page.
template <class Ad>
Task<> ShowAndLogResult(std::shared_ptr<Ad> ad, AdType adType) {
    DevConsole::Instance().SetPanelVisible(false);
    auto result = co_await ad->TryShow();
    DevConsole::Instance().SetPanelVisible(true);
    Console::Write(Severity::Warning,
                   ToText(adType) + " ad [" + ad->adUnitId() + "] was shown with a result " + ToText(result) + ".");
}

void ShowReadiness(const IAd& ad) {
    bool isReady = ad.IsAdLoaded();
    DevConsole::Instance().ShowMessage("READY?", ad.adUnitId() + " is " + (isReady ? "Ready" : "Not ready"),
                                       isReady ? Style::Success : Style::Error);
}

// Works for both kinds of waterfall, since it needs only their list of instances. The category
// text holds the network, kind and unit name, so the buttons of one unit share a heading.
template <class W>
void CreateButtons(const W& waterfall, AdType adType) {
    DevConsole& console = DevConsole::Instance();
    for (const auto& instance : waterfall.debugAllAds()) {
        auto ad = instance->debugAdUnit();
        // An instance may have no unit to load or show; it gets no buttons.
        if (!ad) continue;
        std::string name = instance->adUnitName();
        std::string category = "[" + ToText(instance->adNetwork()) + " " + ToText(adType) + ":" + name + "]";
        console.CreateButton("Load", category, [ad] { ad->Load().Forget(); });
        console.CreateButton("Show", category, [ad, adType] { ShowAndLogResult(ad, adType).Forget(); });
        console.CreateButton("Is ready?", category, [ad] { ShowReadiness(*ad); });
        // Captures the instance, not the unit, because the state is kept there. It is read at the
        // click, so the popup shows the state of that moment.
        console.CreateButton("Get current state.", category, [instance, name] {
            DevConsole::Instance().ShowMessage("State", name + " state is " + ToText(instance->state()) + ".");
        });
    }
}

void ValidateAdId() try {
    AdvertisingId device = AdvertisingId::OfDevice();
    // Tested first, so that success means the id equals Blocked on a device that does not itself
    // limit tracking.
    if (device.limitTracking) return Fail("Disable limit tracking in Android settings!");
    if (device.id != AdvertisingId::Blocked) return Fail("AD ID is not blocked, contact developers to fix it!");
    Succeed("AD ID is blocked correctly.");
} catch (...) {
    Log::Exception(std::current_exception());
    Fail("Exception: " + Describe(std::current_exception()));
}

Task<> ValidateRemoteAdsConfig() {
    // Fails at once instead of waiting for a fetch that may not end without a connection.
    if (!RemoteConfig::instance().remoteFetched().isCompleted())
        co_return Fail("Remote config not yet fetched. Check internet connection.");
    std::string text = co_await RemoteConfig::instance().string_().GetRemote(AdsManager::ADS_PRIORITY);
    if (Config::Parse(text))
        Succeed("Remote ads config could be parsed.");
    else
        Fail("Remote config could not be parsed. Fix remote configuration! Config: " + text);
}

} // namespace

// The callback copies both pointers, so the waterfalls live at least as long as the subscription
// holds it. Disposing of the tester before the console opens means that no buttons are made.
DebugTester::DebugTester(std::shared_ptr<RewardedWaterfall> rewardedAdWaterfall,
                         std::shared_ptr<InterstitialWaterfall> interstitialAdWaterfall)
    : openSubscription(Subscribe(DevConsole::Instance().onFirstOpen(), [=](const Unit&) {
        CreateButtons(*rewardedAdWaterfall, AdType::Rewarded);
        CreateButtons(*interstitialAdWaterfall, AdType::Interstitial);
    })) {}

Task<> AddAdsValidationButtons() {
    // The console is first touched after a time update, not during the caller's own call.
    co_await AfterTimeUpdate();
    DevConsole& console = DevConsole::Instance();
    console.CreateButton("AD_ID implementation", DevConsole::QUALITY_CONTROL, ValidateAdId);
    console.CreateButton("Validate ads RemoteConfig", DevConsole::QUALITY_CONTROL,
                         [] { ValidateRemoteAdsConfig().Forget(); });
}

} // namespace services
