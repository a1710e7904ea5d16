/*
 * Decides whether an interstitial may be shown now, and keeps the counts and times on which that
 * rests. A request passes the caps, then the check for a ready ad, and yields an answer that can
 * run the show. Only a show that counted moves the gap, the period count and the stored total, so
 * asking without showing uses up nothing.
 */
#include "services/ads/interstitial_ads_provider.h"

#include "engine/basics/time.h"
#include "services/ads/ads_manager.h"
#include "services/preferences/json_helpers.h"
#include "services/preferences/pref_val.h"
#include "services/remote/remote_config.h"

namespace services {

namespace {

// The stored total picks the gap, so under another key a device would start again at the first
// gap.
constexpr const char* INTERSTITIALS_SHOWN_KEY = "InterstitialsShownTotal";

const RemoteConfigKey LEVELS_CHANGED_BEFORE_SHOW{"IAds_LevelsChangedBeforeShow"};
const RemoteConfigKey SECONDS_BETWEEN_ADS_LEGACY{"IAds_SecondsBetweenAds"};
const RemoteConfigKey CAP_PER_PERIOD_COUNT_LEGACY{"IAds_PeriodInterstitialCount"};
const RemoteConfigKey CAP_PER_PERIOD_DURATION_MINUTES_LEGACY{"IAds_PeriodInterstitialDurationMinutes"};
const RemoteConfigKeyOptional INTERSTITIAL_GAPS{"IAds_GapsBetweenAds"};
const RemoteConfigKeyOptional REWARDED_ADDED_TIME{"IAds_AddedDelayAfterRewarded"};

int64_t Setting(const RemoteConfigKey& key) { return RemoteConfig::instance().long_().GetUnreliable(key); }

} // namespace

InterstitialAdsProvider::InterstitialAdsProvider(AdsManager& adsManager)
    : m_AdsManager(adsManager)
    , m_InterstitialsShownTotal(PrefVal::UInt(INTERSTITIALS_SHOWN_KEY, 0))
    , m_LastAdShownTime(Time::Real()) {}

IInterstitialResult InterstitialAdsProvider::TryGetInterstitial() {
    // Caps go first, so a capped request reports its cap even when no ad is ready either.
    if (Option<InterstitialCap> cap = IsCapped()) return InterstitialShouldNotBeShown{*cap};
    if (!m_AdsManager.IsInterstitialAvailable()) return HasNoInterstitial{};
    // The closure uses this object, a member of the manager. Holding the manager keeps both alive
    // for as long as the caller keeps the answer.
    return CanShow{[this, owner = m_AdsManager.shared_from_this()] { return Show(); }};
}

Option<InterstitialCap> InterstitialAdsProvider::IsCapped() {
    if (CappedByNotEnoughLevelsChanged()) return Some::a(InterstitialCap::NotEnoughLevelsChanged);
    if (CappedByAdShownInPastSeconds()) return Some::a(InterstitialCap::AdShownInPastSeconds);
    if (CappedByPeriodCap()) return Some::a(InterstitialCap::TooManyAdsShownInPeriod);
    return None::_;
}

bool InterstitialAdsProvider::CappedByNotEnoughLevelsChanged() const {
    // The count is not reset by a show: once the limit is reached, this cap stays lifted unless
    // the setting rises.
    return m_LevelsChanged < Setting(LEVELS_CHANGED_BEFORE_SHOW);
}

bool InterstitialAdsProvider::CappedByAdShownInPastSeconds() const {
    int64_t delay = RemoteConfig::instance().long_().GetUnreliableOpt(REWARDED_ADDED_TIME).GetOrElse(0);
    double added = m_RewardedWasShownSinceLastInterstitial ? static_cast<double>(delay) : 0;
    // With a gap of 60 and an added delay of 30, an ad at 100 allows the next at 160, or at 190
    // after a rewarded ad. Several rewarded ads add the delay once.
    return Time::Real() < m_LastAdShownTime + GapSeconds() + added;
}

// The first interstitial ever shown on this device uses the list's first gap, and so on up to its last.
int32_t InterstitialAdsProvider::GapSeconds() const {
    if (Option<std::string> text = RemoteConfig::instance().string_().GetUnreliableOpt(INTERSTITIAL_GAPS)) {
        std::vector<int32_t> gaps = Utils::ParseJson<std::vector<int32_t>>(*text).unsafeGetRight();
        // For gaps 120, 90, 60 and a total of 5, the index is min(5, 2), which gives 60. An empty
        // list must not get here, as its size minus one would wrap around.
        if (!gaps.empty()) return gaps[std::min<size_t>(m_InterstitialsShownTotal.Get(), gaps.size() - 1)];
        Log::Error("Could not deserialize INTERSTITIAL_GAPS with value " + *text);
    }
    return static_cast<int32_t>(Setting(SECONDS_BETWEEN_ADS_LEGACY));
}

bool InterstitialAdsProvider::CappedByPeriodCap() {
    double periodSeconds = static_cast<double>(Setting(CAP_PER_PERIOD_DURATION_MINUTES_LEGACY)) * 60;
    // A period starts at the first check after the last one ran out, not at fixed times. With 10
    // minutes and a start at 1000, a check at 1750 starts a period that lasts until 2350.
    if (Time::Now() > m_CapDurationStartTime + periodSeconds) {
        m_CapDurationStartTime = Time::Now();
        m_CapAdShows = 0;
    }
    return m_CapAdShows >= Setting(CAP_PER_PERIOD_COUNT_LEGACY);
}

Task<bool> InterstitialAdsProvider::Show() {
    // The task holds the manager itself, since the answer that started it may be gone before the
    // ad closes.
    auto owner = m_AdsManager.shared_from_this();
    InterstitialAdShowResult result = co_await m_AdsManager.TryShowInterstitial();
    if (result != InterstitialAdShowResult::Shown && result != InterstitialAdShowResult::Error) co_return false;
    // Taken after the wait, so the gap runs from the end of the ad.
    m_LastAdShownTime = Time::Real();
    m_CapAdShows++;
    m_InterstitialsShownTotal.Set(m_InterstitialsShownTotal.Get() + 1);
    m_RewardedWasShownSinceLastInterstitial = false;
    co_return true;
}

} // namespace services
