#pragma once

#include "engine/tasks/task.h"

#include <cstdint>
#include <memory>

namespace engine {

// The store's dialog for rating the game. This stand-in shows nothing, and appends to `review.log` in the data folder.
// Tests make a request go wrong with `--set review=fails` or `--set review=missing`.
class ReviewService {
public:
    struct ReviewInfo {
        int64_t number = 0; // counts this service's requests
    };
    struct Answer {
        int32_t error = 0; // 0 if `info` can be launched
        ReviewInfo info;
    };

    // Completes in a later frame; with null if the store rejected the request.
    Task<std::shared_ptr<Answer>> RequestReviewFlow();
    void LaunchReviewFlow(const ReviewInfo& info) const;

private:
    int64_t m_Requests = 0;
};

} // namespace engine
