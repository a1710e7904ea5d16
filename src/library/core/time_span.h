#pragma once

#include "layers.h"

#include <chrono>

namespace library {

using TimeSpan = std::chrono::nanoseconds;

inline namespace Extensions {

// To the nearest whole millisecond, an exact half away from zero. Throws for what is no number, or beyond 292 years.
TimeSpan ToTimeSpanSeconds(float seconds);

} // namespace Extensions
} // namespace library
