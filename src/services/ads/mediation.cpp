/*
 * Connects the game's ad units to the mediation service, whose answers arrive as events. Loading
 * or showing a unit subscribes to those events, starts the operation, and checks on each time
 * update whether a callback has stored an outcome. Subscriptions and the hold on the back key are
 * local objects, so they end with the task. The adapter itself declares privacy settings, starts
 * the service, repeats a failed start and forwards impression revenue to analytics. Units keep
 * their own reporter and do not refer back to the adapter.
 */
#include "services/ads/mediation.h"

#include "library/futures/async.h"
#include "services/back/back_manager.h"
#include "services/remote/remote_config.h"

namespace services {

namespace {

constexpr float ShowDelaySeconds = 0.1f;
constexpr float LateRewardSeconds = 1; // so long after the close, a reward still counts

const RemoteConfigKeyOptional ADS_ECPM_FLOOR_CENTS{"AdsECPMFloorCents"};

// Tells the service, and each network behind it, that the players are children.
constexpr std::pair<const char*, const char*> ChildMetaData[] = {
    {"is_deviceid_optout", "true"},
    {"do_not_sell", "true"},
    {"is_child_directed", "true"},
    {"network1_child_directed", "true"},
    {"network1_under_age_of_consent", "true"},
    {"network1_max_content_rating", "MAX_AD_CONTENT_RATING_G"},
    {"network1_family_certified_only", "true"},
    {"network2_is_child", "true"},
    {"network2_coppa", "true"},
    {"network3_coppa", "true"},
    {"network4_coppa", "true"},
    {"network5_coppa", "true"},
};

void LogMessage(const std::string& message, LogT level) { Log::LogT("MediationAN: [" + message + "]", level); }

std::string Details(const MediationError& error) {
    return "[errorCode=" + ToText(error.code) + ", ErrorMessage=" + error.message + "]";
}

// Converts cents to whole currency units: 250 becomes 2.5. Without the setting there is no floor
// at all, which differs from a floor of 0. It is read when a unit is created, so a later change
// does not reach existing units.
std::optional<double> BidFloor() {
    Option<int64_t> cents = RemoteConfig::instance().long_().GetUnreliableOpt(ADS_ECPM_FLOOR_CENTS);
    return cents ? std::optional<double>(static_cast<float>(*cents) / 100) : std::nullopt;
}

// Subscribes callbacks to events until it is destroyed.
class Listeners {
public:
    Listeners() = default;
    // A copy would unsubscribe the same callbacks a second time.
    Listeners(const Listeners&) = delete;
    ~Listeners() {
        for (const auto& unsubscribe : m_Unsubscribe) unsubscribe();
    }
    // The argument types are deduced from the event alone, which lets callers pass a plain lambda.
    // The event is kept by reference and must outlive this object.
    template <class... A>
    void Add(Event<A...>& event, std::type_identity_t<Action<A...>> callback) {
        event += callback;
        m_Unsubscribe.push_back([&event, callback] { event -= callback; });
    }

private:
    std::vector<std::function<void()>> m_Unsubscribe;
};

// Keeps the back key from the windows beneath an ad until it is destroyed.
class BackKeyHold {
public:
    BackKeyHold() {
        if (m_Manager) m_Manager->Register(m_Entry);
    }
    BackKeyHold(const BackKeyHold&) = delete;
    ~BackKeyHold() {
        if (m_Manager) m_Manager->Unregister(m_Entry);
    }

private:
    // Taken once, so the entry is removed from the manager it was registered with, even if another
    // becomes the instance meanwhile. Without a manager the hold does nothing.
    Ref<BackManager> m_Manager = BackManager::Instance;
    std::shared_ptr<BackEntity> m_Entry = std::make_shared<BackEntity>();
};

// The common base of both kinds of unit. `Interface` is IInterstitialAd or IRewardedAd.
template <class Interface>
class MediationUnit : public Interface {
public:
    MediationUnit(MediationAd::Format format, std::string adUnitId, AdEventsReporter reporter)
        : m_Ad(std::make_shared<MediationAd>(format, adUnitId, BidFloor()))
        , m_AdUnitId(std::move(adUnitId))
        , m_Reporter(reporter) {}

    bool IsAdLoaded() const override { return m_Ad->IsReady(); }
    const std::string& adUnitId() const override { return m_AdUnitId; }
    AdSettings settings() const override { return {.canLoadOutOfPlace = true}; }

    // Turns the loaded and failed events into one awaitable answer. Must be called on a unit owned
    // by a shared_ptr, as must the shows.
    Task<bool> Load() override {
        // The callbacks use this unit, so it has to stay alive until the task ends.
        auto self = this->shared_from_this();
        // Declared before the listeners, which write to it by reference: locals are destroyed in
        // reverse, so the callbacks are gone before their target.
        Option<bool> loadResult;
        Listeners listeners;
        listeners.Add(m_Ad->OnLoaded, [&](const MediationAdInfo& info) {
            Report(AdEvent::CanShow, info);
            loadResult = Some::a(true);
            m_LastLoadedAdInfo = Some::a(info);
        });
        listeners.Add(m_Ad->OnLoadFailed, [&](const MediationError& error) {
            m_Reporter.Report(AdEvent::RequestFail, AdNetworkType::Mediation, *this);
            LogLoadFailure(error);
            loadResult = Some::a(false);
        });
        // Called after subscribing, so that an answer given during the call is not missed.
        m_Ad->Load();
        while (!loadResult) co_await AfterTimeUpdate();
        co_return *loadResult;
    }

protected:
    virtual void LogLoadFailure(const MediationError& error) const = 0;

    void Report(AdEvent adEvent, const MediationAdInfo& info) const {
        m_Reporter.Report(adEvent, AdNetworkType::Mediation, *this, MediationExts::ToParams(info));
    }
    // Reports the attempt with the details of the last successful load, or with no parameters if
    // there was none, then shows after a short delay. The caller must have subscribed and must
    // keep the unit alive.
    Task<> StartShow() {
        m_Reporter.Report(AdEvent::PreShow, AdNetworkType::Mediation, *this,
                          m_LastLoadedAdInfo.Map(MediationExts::ToParams).GetOrElse({}));
        co_await After(ShowDelaySeconds);
        m_Ad->Show();
    }

    // Has to stay declared before the unit id: members are initialized in this order, and the
    // constructor passes the id to the ad before moving it away.
    std::shared_ptr<MediationAd> m_Ad;

private:
    std::string m_AdUnitId;
    AdEventsReporter m_Reporter;
    Option<MediationAdInfo> m_LastLoadedAdInfo;
};

} // namespace

class MediationAN::Interstitial final : public MediationUnit<IInterstitialAd> {
public:
    Interstitial(std::string adUnitId, AdEventsReporter reporter)
        : MediationUnit(MediationAd::Format::Interstitial, std::move(adUnitId), reporter) {}

    std::string DebugStr() const override { return "Interstitial"; }

    Task<InterstitialAd::IResult> TryShow() override {
        // Refuses before anything is reported or held, so a unit that is not ready leaves no trace
        // in analytics.
        if (!IsAdLoaded()) co_return InterstitialAd::Error{"Interstitial is not loaded."};
        auto self = shared_from_this();
        std::optional<InterstitialAd::IResult> result;
        // Held until the task returns, whether the ad closed or failed to display.
        BackKeyHold backKey;
        Listeners listeners;
        listeners.Add(m_Ad->OnDisplayed, [&](const MediationAdInfo& info) { Report(AdEvent::Show, info); });
        listeners.Add(m_Ad->OnDisplayFailed, [&](const MediationAdInfo& info, const MediationError& error) {
            Report(AdEvent::ShowFailed, info);
            LogMessage("OnAdDisplayFailedEvent:" + Details(error), LogT::Error);
            // Ends the wait by itself; no close event needs to follow.
            result = InterstitialAd::Error{error.message};
        });
        listeners.Add(m_Ad->OnClosed, [&](const MediationAdInfo& info) {
            if (result) return; // a close after a failed display is no success
            result = InterstitialAd::Shown{};
            Report(AdEvent::WatchSuccess, info);
        });
        co_await StartShow();
        while (!result) co_await AfterTimeUpdate();
        co_return *result;
    }

private:
    void LogLoadFailure(const MediationError& error) const override {
        LogMessage("OnAdLoadFailedEvent:" + Details(error), LogT::Warning);
    }
};

class MediationAN::Rewarded final : public MediationUnit<IRewardedAd> {
public:
    Rewarded(std::string adUnitId, AdEventsReporter reporter)
        : MediationUnit(MediationAd::Format::Rewarded, std::move(adUnitId), reporter) {}

    std::string DebugStr() const override { return "Rewarded"; }

    // The reward and the close may arrive in either order, and either ends the wait. The result is
    // settled only after a further delay: with a close at 10.0 and a reward at 10.4, the check at
    // 11.0 finds the reward. One at 11.5 comes too late, as the listeners are gone.
    Task<RewardedAd::IResult> TryShow() override {
        if (!IsAdLoaded()) co_return RewardedAd::Error{"Rewarded is not loaded."};
        auto self = shared_from_this();
        std::optional<MediationAdInfo> ended; // the ad, once the show has an outcome
        bool isRewarded = false;
        // Lives outside the inner scope below, because a late reward arrives after that scope has
        // ended.
        Listeners listeners;
        listeners.Add(m_Ad->OnDisplayed, [&](const MediationAdInfo& info) { Report(AdEvent::Show, info); });
        listeners.Add(m_Ad->OnDisplayFailed, [&](const MediationAdInfo& info, const MediationError&) {
            Report(AdEvent::ShowFailed, info);
            ended = ended.value_or(info);
        });
        // Keeps details that are already there, so a close after a reward does not replace those
        // of the reward.
        listeners.Add(m_Ad->OnClosed, [&](const MediationAdInfo& info) { ended = ended.value_or(info); });
        listeners.Add(m_Ad->OnRewarded, [&](const MediationAdInfo& info) {
            // Overwrites the details of an earlier close, so the final report describes the
            // rewarded ad.
            ended = info;
            isRewarded = true;
        });
        {
            // The scope ends this hold before the wait for a late reward, so the back key is not
            // blocked for that extra second.
            BackKeyHold backKey;
            co_await StartShow();
            while (!ended) co_await AfterTimeUpdate();
        }
        co_await After(LateRewardSeconds);
        Report(isRewarded ? AdEvent::WatchSuccess : AdEvent::WatchCanceled, *ended);
        co_return RewardedAd::Shown{isRewarded};
    }

private:
    void LogLoadFailure(const MediationError& error) const override {
        Log::Error("Failed to load Mediation Rewarded Ad with error: " + error.ToString());
    }
};

// The order matters: the audience and privacy settings are declared and the handlers attached
// before the start, so the service starts with those settings and its answer finds a listener.
MediationAN::MediationAN(const Config& config, AdEventsReporter adEventsReporter)
    : m_AppKey(config.mediation.appKey)
    , m_Reporter(adEventsReporter) {
    Log::Info("MediationAN: Initializing Mediation");
    MediationService::OnImpression += {this, &MediationAN::ImpressionDataReadyEvent};
    for (const auto& [key, value] : ChildMetaData) MediationService::SetMetaData(key, value);
    MediationService::SetPrivacy({.ccpa = true, .coppa = true, .consent = false});
    MediationService::OnInitSuccess += {this, &MediationAN::OnInitSuccess};
    MediationService::OnInitFailed += {this, &MediationAN::OnInitFailed};
    MediationService::Init(m_AppKey);
}

// The service's events are static and outlive this object; a handler left behind would be called
// on a destroyed adapter.
MediationAN::~MediationAN() {
    MediationService::OnImpression -= {this, &MediationAN::ImpressionDataReadyEvent};
    MediationService::OnInitSuccess -= {this, &MediationAN::OnInitSuccess};
    MediationService::OnInitFailed -= {this, &MediationAN::OnInitFailed};
}

// Does not require a finished start. The unit has to be made as a shared_ptr, because its tasks
// take shared ownership of it.
std::shared_ptr<IRewardedAd> MediationAN::CreateRewardedAdUnit(const std::string& adUnitId) {
    return std::make_shared<Rewarded>(adUnitId, m_Reporter);
}

std::shared_ptr<IInterstitialAd> MediationAN::CreateInterstitialAdUnit(const std::string& adUnitId) {
    return std::make_shared<Interstitial>(adUnitId, m_Reporter);
}

void MediationAN::OnInitSuccess() {
    LogMessage("OnInitSuccess", LogT::Info);
    m_IsInitialized = true;
}

// Schedules one further attempt. If that fails too, this handler runs again, which keeps the
// retries going at a fixed interval.
void MediationAN::OnInitFailed(const MediationError& error) {
    LogMessage("OnInitFailed: " + error.ToString(), LogT::Error);
    ASync::WithDelay(RETRY_INITIALIZATION_SECONDS, [this, self = weak_from_this()] {
        // The weak pointer lets the adapter be destroyed while a retry is pending. It must be
        // tested first, since reading the flag would already use the object.
        if (self.expired() || m_IsInitialized) return;
        LogMessage("Retrying Mediation initialization", LogT::Info);
        MediationService::Init(m_AppKey);
    });
}

void MediationAN::ImpressionDataReadyEvent(const MediationImpression& impressionData) {
    Log::Debug("MediationAN: ImpressionDataReadyEvent " + impressionData.ToString() + ".");
    // An impression without revenue is still reported, with a value of 0.
    m_Reporter.ReportAdImpression({MediationService::PlatformName, impressionData.adNetwork, impressionData.adFormat,
                                   impressionData.adUnitName, "USD", impressionData.revenue.value_or(0)});
}

} // namespace services
