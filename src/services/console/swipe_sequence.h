#pragma once

#include "engine/basics/event.h"
#include "engine/maths/vectors.h"
#include "layers.h"

#include <deque>
#include <optional>
#include <vector>

namespace services {

// Detects a gesture: the regions of a grid over the screen, touched in a given order within a time limit. Regions are
// numbered row by row from the lower left. Lifting the finger doesn't interrupt the gesture.
class SwipeSequence {
public:
    // An empty sequence never completes.
    SwipeSequence(int columns, int rows, std::vector<int> sequence, float maxSequenceSeconds,
                  Action<> swipeSequenceComplete);

    // Call once a frame.
    void Poll();

private:
    struct RegionEntry {
        double time; // real seconds since the start
        int regionId;
    };

    int RegionAt(Vector2 pixel) const;
    bool Matches() const;

    int columns, rows;
    std::vector<int> sequence;
    float maxSequenceSeconds;
    Action<> swipeSequenceComplete;
    std::deque<RegionEntry> sequenceQueue; // the latest changes of region, oldest first
    std::optional<int> lastRegionId;
};

} // namespace services
