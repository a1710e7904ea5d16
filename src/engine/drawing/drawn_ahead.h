#pragma once

#include "engine/drawing/image.h"

#include <functional>
#include <memory>

namespace engine {

// A picture that is drawn beside the main thread before it is needed, so that a room full of new things opens without
// a stop.
class DrawnAhead {
public:
    // `draw` runs on any thread: it owns all that it reads.
    explicit DrawnAhead(std::function<Image()> draw);
    ~DrawnAhead();
    DrawnAhead(const DrawnAhead&) = delete;
    DrawnAhead& operator=(const DrawnAhead&) = delete;
    bool Done() const;
    // Draws it here and now if nobody has begun, else waits until it is done. Once only. Passes on what `draw` throws.
    Image Take();

private:
    struct Job;
    friend class Drawers;
    std::shared_ptr<Job> m_Job;
};

} // namespace engine
