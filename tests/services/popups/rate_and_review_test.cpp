#include "services/popups/rate_and_review.h"

#include "engine/basics/settings.h"
#include "services/services_running_test.h"

namespace services {

class Review : public ServicesRunningTest {
protected:
    static int Launches() {
        Frames(2);
        std::string log = ReadFile(DataFolder() / "review.log").value_or("");
        int count = 0;
        for (size_t at = 0; (at = log.find(" launch ", at)) != log.npos; at++) count++;
        return count;
    }
    IRateAndReview& m_Review = RateAndReview::instance();
};

TEST_F(Review, CountsStartsAndKeepsTheFirstDate) {
    std::string first = RateAndReviewManager::initialAppOpenDateString();
    Time::SetDate(1720083903);
    Restart();
    EXPECT_EQ(RateAndReviewManager::sessionsCountKey(), 2);
    EXPECT_EQ(RateAndReviewManager::initialAppOpenDateString(), first);
    EXPECT_FALSE(RateAndReviewManager::maybeLastRateUsDate());
    Time::SetDate(1720083903);
    m_Review.TryReview();
    EXPECT_EQ(RateAndReviewManager::maybeLastRateUsDate(), Some::a(std::string("07/04/2024 09:05:03")));
}

TEST_F(Review, IsAskedForFiveSecondsAfterTheThirdAdvertisement) {
    for (int i = 0; i < 4; i++) m_Review.OnAdWatched();
    m_Review.OnBackToMap(false);
    Wait(4.8f);
    EXPECT_EQ(Launches(), 0);
    Wait(0.3f);
    EXPECT_EQ(Launches(), 1);
}

TEST_F(Review, OnlyOnBackToMapWaitsForFourteenMinutes) {
    Time::Reset();
    Time::FollowFrames();
    RateAndReviewManager::Instance->Init(RateAndReviewManager::ReviewType::ReviewOnlyOnBackToMap);
    m_Review.TryReview();
    m_Review.OnBackToMap(false);
    RunFrame(15 * 60);
    m_Review.OnBackToMap(true);
    EXPECT_EQ(Launches(), 0);
    m_Review.OnBackToMap(false);
    EXPECT_EQ(Launches(), 1);
    Time::Reset();
}

TEST_F(Review, AFailureOfTheStoreIsOnlyLogged) {
    for (const char* fault : {"fails", "missing"}) {
        Settings::Set("review", fault);
        m_Review.TryReview();
        EXPECT_EQ(Launches(), 0);
    }
    Settings::Set("review", "");
    EXPECT_EQ(m_Console.Count("AndroidRate: requestFlowOperation error: 1.", Severity::Error), 1);
    EXPECT_EQ(m_Console.Count("AndroidRate: requestFlowOperation is null.", Severity::Error), 1);
}

} // namespace services
