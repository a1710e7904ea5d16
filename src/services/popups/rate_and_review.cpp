/*
 * Decides when to start the Android review flow, and keeps the related counters, dates and flags
 * in the preferences. Calls on RateAndReview::instance() go through RateAndReviewOp to
 * RateAndReviewManager, whose review type selects the moments that count. InitiateReview then
 * stores the date and lets AndroidRate request and launch the flow in a detached task. The manager
 * must exist before the forwarding calls are used.
 */
#include "services/popups/rate_and_review.h"

#include "engine/basics/time.h"
#include "engine/data/preferences.h"
#include "engine/objects/component_class.h"
#include "services/preferences/preferences_utils.h"

#include <ctime>

namespace services {

namespace {

constexpr float DelaySeconds = 5;
constexpr int32_t AdsBeforeReview = 3;

// These keys name data saved on players' devices: a renamed key no longer finds the value stored
// under the old one.
constexpr std::string_view SESSIONS_COUNT_KEY = "rate_sessions_started";
constexpr std::string_view FIRST_APP_OPEN_DATE = "first_open_date";
constexpr std::string_view LAST_RATE_US_POPUP_DATE = "last_rate_us_date";
constexpr std::string_view ADS_WATCHED_SUCCESSFULLY_KEY = "ads_watched_successfully";
constexpr std::string_view RATE_US_AFTER_3_DAYS_SHOWN = "3_days_rate_us";
constexpr std::string_view AFTER_1_DAY_RATE_US_SHOWN = "1_day_player_action_rate_us";

std::string NowAsText() {
    auto now = static_cast<std::time_t>(Time::Date());
    std::tm parts{};
    char text[32];
    // The length from strftime leaves out the closing null, so the string gets exactly the 19
    // characters of a date such as "07/04/2024 09:05:03". The month comes first, so these texts
    // don't sort by time.
    return {text, std::strftime(text, sizeof text, "%m/%d/%Y %H:%M:%S", gmtime_r(&now, &parts))};
}

// Flushes at once, because Android may end the process without notice.
void Store(std::string_view key, int32_t value) {
    Preferences::SetInt(key, value);
    Preferences::Flush();
}
void Store(std::string_view key, bool value) {
    PreferencesUtils::SetBool(key, value);
    Preferences::Flush();
}
// Pass a std::string, not a literal: a char pointer would convert to bool first and choose the
// overload above.
void Store(std::string_view key, const std::string& value) {
    Preferences::SetText(key, value);
    Preferences::Flush();
}

} // namespace

IRateAndReview& RateAndReview::instance() {
    static RateAndReviewOp _instance;
    return _instance;
}

void RateAndReviewOp::TryReview() { RateAndReviewManager::Instance->TryReview(); }
void RateAndReviewOp::OnAdWatched() { RateAndReviewManager::Instance->OnAdWatched(); }
void RateAndReviewOp::OnSpecificPlayerActions() { RateAndReviewManager::Instance->OnSpecificPlayerActions(); }
void RateAndReviewOp::TryReviewWithDelay() { RateAndReviewManager::Instance->TryReviewWithDelay().Forget(); }
void RateAndReviewOp::OnBackToMap(bool popupWasShown) { RateAndReviewManager::Instance->OnBackToMap(popupWasShown); }

// ---- the store

void AndroidRate::Log(const std::string& message, LogT level) { Log::LogT("AndroidRate: " + message + ".", level); }

Task<> AndroidRate::RequestAndLaunch() {
    Log("try make request", LogT::Info);
    auto answer = co_await _reviewManager.RequestReviewFlow();
    if (!answer) co_return Log("requestFlowOperation is null", LogT::Error);
    if (answer->error != 0) co_return Log("requestFlowOperation error: " + ToText(answer->error), LogT::Error);
    _reviewManager.LaunchReviewFlow(answer->info);
    // Means only that the launch was called. Whether the player wrote a review isn't known here.
    Log("success", LogT::Debug);
}

// ---- when to ask

void RateAndReviewManager::CreationStep() {
    InstanceSceneBehaviour::CreationStep();
    _reviewManager = std::make_unique<AndroidRate>();
    // Counts creations of this manager, one for each run of CreationStep.
    sessionsCountKey(sessionsCountKey() + 1);
    // Takes effect only on the first start, as the setter keeps a stored date.
    initialAppOpenDateString(NowAsText());
}

void RateAndReviewManager::TryReview() {
    if (reviewType == ReviewType::LegacyReview) InitiateReview();
}

Task<> RateAndReviewManager::TryReviewWithDelay() {
    // TryReview checks the review type after this wait, so the type set by then decides.
    co_await After(DelaySeconds);
    TryReview();
}

void RateAndReviewManager::OnBackToMap(bool popupWasShown) {
    if (reviewType != ReviewType::ReviewOnlyOnBackToMap || popupWasShown) return;
    // Converts seconds to minutes, and the limit itself doesn't pass: 840 seconds give 14 and
    // don't ask, 900 give 15 and do.
    if (Time::Real() / 60 > MINUTES_BEFORE_SHOWING_REVIEW_ON_BACK_TO_MAP) InitiateReview();
}

void RateAndReviewManager::OnAdWatched() {
    totalAdsWatchedSuccessfully(totalAdsWatchedSuccessfully() + 1);
    // Equality makes this happen once: a stored count of 2 becomes 3 and starts the delay, while 4
    // and above do nothing. The count lasts across starts. With ReviewOnlyOnBackToMap it still
    // grows, but TryReview then declines.
    if (totalAdsWatchedSuccessfully() == AdsBeforeReview) TryReviewWithDelay().Forget();
}

void RateAndReviewManager::InitiateReview() {
    // Stored before the request, so the date records the last attempt, even one that fails.
    maybeLastRateUsDate(Some::a(NowAsText()));
    Log("Initiating review", LogT::Info);
    _reviewManager->TryReview();
}

void RateAndReviewManager::Log(const std::string& message, LogT level) {
    Log::LogT("RateAndReviewManager: " + message + ".", level);
}

// ---- preferences

int32_t RateAndReviewManager::sessionsCountKey() { return Preferences::Int(SESSIONS_COUNT_KEY); }
void RateAndReviewManager::sessionsCountKey(int32_t count) { Store(SESSIONS_COUNT_KEY, count); }

std::string RateAndReviewManager::initialAppOpenDateString() { return Preferences::Text(FIRST_APP_OPEN_DATE); }
void RateAndReviewManager::initialAppOpenDateString(const std::string& date) {
    // The first date wins; later calls are ignored without an error.
    if (!Preferences::Has(FIRST_APP_OPEN_DATE)) Store(FIRST_APP_OPEN_DATE, date);
}

Option<std::string> RateAndReviewManager::maybeLastRateUsDate() {
    // Tells "never asked" apart from a stored text.
    if (!Preferences::Has(LAST_RATE_US_POPUP_DATE)) return None::_;
    return Some::a(Preferences::Text(LAST_RATE_US_POPUP_DATE));
}
void RateAndReviewManager::maybeLastRateUsDate(const Option<std::string>& date) {
    // None can't be stored: it is logged, and an earlier date stays in place.
    if (!date) return Log::Error("This should not happen!");
    Store(LAST_RATE_US_POPUP_DATE, *date);
}

int32_t RateAndReviewManager::totalAdsWatchedSuccessfully() { return Preferences::Int(ADS_WATCHED_SUCCESSFULLY_KEY); }
void RateAndReviewManager::totalAdsWatchedSuccessfully(int32_t count) { Store(ADS_WATCHED_SUCCESSFULLY_KEY, count); }

// This flag and the one below read as false until a value is stored.
bool RateAndReviewManager::was3daysRateUsShown() {
    return PreferencesUtils::GetBool(RATE_US_AFTER_3_DAYS_SHOWN, false);
}
void RateAndReviewManager::was3daysRateUsShown(bool shown) { Store(RATE_US_AFTER_3_DAYS_SHOWN, shown); }

bool RateAndReviewManager::wasAfter1DayRateUsShown() {
    return PreferencesUtils::GetBool(AFTER_1_DAY_RATE_US_SHOWN, false);
}
void RateAndReviewManager::wasAfter1DayRateUsShown(bool shown) { Store(AFTER_1_DAY_RATE_US_SHOWN, shown); }

COMPONENTS(RateAndReviewManager)

} // namespace services
