/*
 * Converts seconds to a duration, computing in double and checking the range first.
 */
#include "library/core/time_span.h"

#include "engine/basics/errors.h"

#include <cmath>

namespace library {

TimeSpan Extensions::ToTimeSpanSeconds(float seconds) {
    using std::chrono::milliseconds;
    if (std::isnan(seconds)) throw ArgumentError("a time span can't be NaN");
    // Adding a signed half before truncating rounds both ways alike: 0.0625 gives 63 and -0.0625
    // gives -63.
    double count = std::trunc(static_cast<double>(seconds) * 1000 + (seconds < 0 ? -0.5 : 0.5));
    double most = static_cast<double>(std::chrono::duration_cast<milliseconds>(TimeSpan::max()).count());
    // Must precede the cast, which is undefined for a number out of range; infinity also ends
    // here.
    if (std::abs(count) > most) throw OutOfRangeError("a time span of " + std::to_string(seconds) + " seconds");
    return milliseconds(static_cast<int64_t>(count));
}

} // namespace library
