#pragma once

#include "engine/outside/review_service.h"
#include "library/core/instance_scene_behaviour.h"
#include "library/core/log.h"
#include "library/values/option.h"

namespace services {

// The moments at which a game may ask for a review in the store. Medvale itself never asks.
class IRateAndReview {
public:
    virtual ~IRateAndReview() = default;
    virtual void TryReview() = 0;
    virtual void OnAdWatched() = 0;
    virtual void OnSpecificPlayerActions() = 0;
    virtual void TryReviewWithDelay() = 0;
    virtual void OnBackToMap(bool /*popupWasShown*/) {}
};

struct RateAndReview {
    static IRateAndReview& instance();
};

// Forwards to `RateAndReviewManager`.
class RateAndReviewOp final : public IRateAndReview {
public:
    void TryReview() override;
    void OnAdWatched() override;
    void OnSpecificPlayerActions() override;
    void TryReviewWithDelay() override;
    void OnBackToMap(bool popupWasShown) override;
};

class RateAndReviewNoOp final : public IRateAndReview {
public:
    void TryReview() override {}
    void OnAdWatched() override {}
    void OnSpecificPlayerActions() override {}
    void TryReviewWithDelay() override {}
};

// An `Object`, so that a pending request ends with it.
class IPlatformRate : public Object {
public:
    // Starts the store's review flow and returns at once. Failures are only logged.
    virtual void TryReview() = 0;
};

class AndroidRate final : public IPlatformRate {
public:
    void TryReview() override { RequestAndLaunch().Forget(); }
    static void Log(const std::string& message, LogT level);

private:
    Task<> RequestAndLaunch();

    ReviewService _reviewManager;
};

// Decides when the store is asked for a review, and counts starts and watched advertisements in the preferences.
class RateAndReviewManager final : public InstanceSceneBehaviour<RateAndReviewManager> {
public:
    enum class ReviewType : int32_t {
        LegacyReview,          // asks at TryReview, TryReviewWithDelay and the third advertisement
        ReviewOnlyOnBackToMap, // asks at OnBackToMap only
    };
    static constexpr float MINUTES_BEFORE_SHOWING_REVIEW_ON_BACK_TO_MAP = 14;

    void Init(ReviewType type) { reviewType = type; }
    void TryReview();
    Task<> TryReviewWithDelay();
    void OnBackToMap(bool popupWasShown);
    void OnAdWatched();
    void OnSpecificPlayerActions() {}
    void InitiateReview();
    static void Log(const std::string& message, LogT level);

    // Preferences. Every setter flushes the store. Dates are UTC, as "07/04/2024 09:05:03".
    static int32_t sessionsCountKey();
    static void sessionsCountKey(int32_t count);
    static std::string initialAppOpenDateString();
    static void initialAppOpenDateString(const std::string& date); // keeps a stored date
    static Option<std::string> maybeLastRateUsDate();
    static void maybeLastRateUsDate(const Option<std::string>& date);
    static int32_t totalAdsWatchedSuccessfully();
    static void totalAdsWatchedSuccessfully(int32_t count);
    static bool was3daysRateUsShown();
    static void was3daysRateUsShown(bool shown);
    static bool wasAfter1DayRateUsShown();
    static void wasAfter1DayRateUsShown(bool shown);

    void CreationStep() override;

private:
    std::unique_ptr<IPlatformRate> _reviewManager;
    ReviewType reviewType = ReviewType::LegacyReview;
};

} // namespace services
