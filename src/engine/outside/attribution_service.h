#pragma once

#include "engine/objects/component.h"

#include <string>

namespace engine {

struct AdRevenue {
    std::string platform, network, currency;
    double revenue = 0;
};

// Tracks which advertisements brought players, and the revenue of those shown to them. It is a component whose object
// outlives all scenes. This stand-in writes to `attribution.log` in the data folder.
class AttributionService final : public Component {
public:
    // Stops players' data from being shared with third parties. Call it before the first report.
    static void LimitDataSharing(bool limit);
    static void Report(const AdRevenue& revenue);
};

} // namespace engine
