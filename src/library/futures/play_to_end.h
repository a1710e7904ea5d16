#pragma once

#include "library/futures/future.h"

namespace library {

class TweenManager;

inline namespace Extensions {

// Plays from the start, or from the end backwards; complete when it next comes to an end. Stopping it is none.
Future<Unit> PlayToEnd(TweenManager& t, bool forwards);

} // namespace Extensions

} // namespace library
