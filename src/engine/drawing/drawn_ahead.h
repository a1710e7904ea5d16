#pragma once

#include "engine/drawing/image.h"

#include <functional>
#include <memory>

namespace engine {

// A picture rasterised on a worker thread before it is needed, so that a room full of new objects opens without a
// hitch.
class DrawnAhead {
public:
    // `draw` may run on any thread, so it must own all the data it reads.
    explicit DrawnAhead(std::function<Image()> draw);
    ~DrawnAhead();
    DrawnAhead(const DrawnAhead&) = delete;
    DrawnAhead& operator=(const DrawnAhead&) = delete;
    bool Done() const;
    // Waits for the result, or draws on this thread if no worker has started. Call once. Rethrows exceptions from
    // `draw`.
    Image Take();

private:
    struct Job;
    friend class Drawers;
    std::shared_ptr<Job> m_Job;
};

} // namespace engine
