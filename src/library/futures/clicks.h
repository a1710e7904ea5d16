#pragma once

#include "library/reactive/observable.h"

namespace engine {
class Button;
}

namespace library {

class ITracker;

inline namespace Extensions {

// Returns a stream that emits for each click, until the tracker is disposed.
IRxObservable2<Unit> ToRxObservable(Button& button, ITracker& tracker);

} // namespace Extensions

} // namespace library
