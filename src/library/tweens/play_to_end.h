#pragma once

#include "library/futures/future.h"

namespace library {

class TweenManager;

inline namespace Extensions {

// Plays it from its start, or backwards from its end. The future completes when it has arrived; never, if it is stopped
// for good before.
Future<Unit> PlayToEnd(TweenManager& t, bool forwards);

} // namespace Extensions

} // namespace library
