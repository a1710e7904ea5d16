#pragma once

#include "layers.h"

#include <cstdint>

namespace services {

// Counts the starts of this version of the game. Constructing one counts a start; the game uses `instance()`.
class AppSessionTracker {
public:
    AppSessionTracker();
    // Creates the instance on first use.
    static AppSessionTracker& instance();
    // Returns 1 in the first session of a version.
    int32_t sessionCountForCurrentVersion() const;
};

} // namespace services
