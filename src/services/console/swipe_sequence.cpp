#include "services/console/swipe_sequence.h"

#include "engine/basics/time.h"
#include "engine/touch/touches.h"
#include "engine/window/screen.h"

#include <algorithm>

namespace services {

// Clamps, because the screen's size needn't be a multiple of `cells`, and a finger can leave the window.
static int CellAt(float pixel, int screenSize, int cells) {
    return std::clamp(static_cast<int>(pixel) / std::max(1, screenSize / cells), 0, cells - 1);
}

SwipeSequence::SwipeSequence(int columns, int rows, std::vector<int> sequence, float maxSequenceSeconds,
                             Action<> swipeSequenceComplete)
    : columns(columns)
    , rows(rows)
    , sequence(std::move(sequence))
    , maxSequenceSeconds(maxSequenceSeconds)
    , swipeSequenceComplete(std::move(swipeSequenceComplete)) {}

void SwipeSequence::Poll() {
    if (sequence.empty() || Touches::Now().empty()) return;
    int region = RegionAt(Touches::Now().front().position);
    if (region == lastRegionId) return;
    lastRegionId = region;
    if (sequenceQueue.size() == sequence.size()) sequenceQueue.pop_front();
    sequenceQueue.push_back({Time::Real(), region});
    if (!Matches()) return;
    sequenceQueue.clear();
    swipeSequenceComplete();
}

int SwipeSequence::RegionAt(Vector2 pixel) const {
    return CellAt(pixel.x, Screen::Width(), columns) + columns * CellAt(pixel.y, Screen::Height(), rows);
}

bool SwipeSequence::Matches() const {
    return std::ranges::equal(sequenceQueue, sequence, {}, &RegionEntry::regionId) &&
           sequenceQueue.back().time - sequenceQueue.front().time <= maxSequenceSeconds;
}

} // namespace services
