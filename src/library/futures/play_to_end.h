#pragma once

#include "library/futures/future.h"

namespace library {

class TweenManager;

inline namespace Extensions {

// Plays from the start, or backwards from the end. Completes when the tween next reaches an end, not when it is
// stopped.
Future<Unit> PlayToEnd(TweenManager& t, bool forwards);

} // namespace Extensions

} // namespace library
