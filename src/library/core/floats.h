#pragma once

#include "engine/maths/vectors.h"
#include "layers.h"

namespace library {

inline namespace IntExts {

inline int32_t Sign(int32_t integerValue) { return integerValue < 0 ? -1 : 1; }

} // namespace IntExts

inline namespace FloatExts {

// Selects the result of `Remap` when the source range is empty.
enum class RemapEmptyRangeBehaviour { TakeStart, TakeEnd, ThrowException };

using engine::Clamp01;
inline int32_t AtLeast(int32_t number, int32_t other) { return std::max(number, other); }
inline bool IsBetween(float value, float min, float max) { return min <= value && value <= max; }
inline bool Approx(float p, float q, float epsilon = 1e-4f) { return std::abs(p - q) < epsilon; }
// Returns 1 for 0.
inline float Sign(float value) { return value < 0 ? -1.0f : 1.0f; }
// Returns the value's fraction of the way from `a` to `b`; 0 if they are equal.
inline float InverseLerpUnclamped(float value, float a, float b) { return a == b ? 0 : (value - a) / (b - a); }

// Maps the value from the range [from1, to1] to the range [from2, to2].
float Remap(float value, float from1, float to1, float from2, float to2,
            RemapEmptyRangeBehaviour emptyRangeBehaviour = RemapEmptyRangeBehaviour::TakeEnd, bool clamp = false);
float RemapClamped(float value, float from1, float to1, float from2, float to2,
                   RemapEmptyRangeBehaviour emptyRangeBehaviour = RemapEmptyRangeBehaviour::TakeEnd);

} // namespace FloatExts

} // namespace library
