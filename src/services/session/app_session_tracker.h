#pragma once

#include "layers.h"

#include <cstdint>

namespace services {

// Counts how often this version of the game was started. Making one counts; the game uses the one below.
class AppSessionTracker {
public:
    AppSessionTracker();
    // Made on first use.
    static AppSessionTracker& instance();
    // 1 in the first session of a version.
    int32_t sessionCountForCurrentVersion() const;
};

} // namespace services
