#pragma once

#include "layers.h"

#include <chrono>

namespace library {

using TimeSpan = std::chrono::nanoseconds;

inline namespace Extensions {

// Rounds to the nearest millisecond, halves away from zero. Throws for NaN, or beyond 292 years.
TimeSpan ToTimeSpanSeconds(float seconds);

} // namespace Extensions
} // namespace library
