/*
 * Simulates the store's review dialog by logging requests and launches. The number given to a
 * request comes back in its answer, so a launch in the log can be matched with its request.
 */
#include "engine/outside/review_service.h"

#include "engine/basics/settings.h"
#include "engine/outside/answer_delay.h"
#include "engine/outside/event_log.h"

namespace engine {

static constexpr std::string_view File = "review.log";

static Task<std::shared_ptr<ReviewService::Answer>> AnswerLater(int64_t number) {
    co_await AfterAnswerDelay();
    const std::string& fault = Settings::Text("review");
    if (fault == "missing") co_return nullptr;
    co_return std::make_shared<ReviewService::Answer>(fault == "fails" ? 1 : 0, ReviewService::ReviewInfo{number});
}

Task<std::shared_ptr<ReviewService::Answer>> ReviewService::RequestReviewFlow() {
    // Logged at once, before the delay. The count goes up first, so the first request has number
    // 1, and its answer carries the same number.
    AppendEvent(File, "request", {{"number", ++m_Requests}});
    return AnswerLater(m_Requests);
}

void ReviewService::LaunchReviewFlow(const ReviewInfo& info) const {
    AppendEvent(File, "launch", {{"number", info.number}});
}

} // namespace engine
