#pragma once

#include "engine/objects/component.h"

#include <string>

namespace engine {

struct AdRevenue {
    std::string platform, network, currency;
    double revenue = 0;
};

// Learns which advertisements brought players, and what those shown to them earned. It works through a component in the
// scene, whose object outlives all scenes. Here, reports go to `attribution.log` in the data folder.
class AttributionService final : public Component {
public:
    // Players' data isn't passed on to others. To be set before the first report.
    static void LimitDataSharing(bool limit);
    static void Report(const AdRevenue& revenue);
};

} // namespace engine
