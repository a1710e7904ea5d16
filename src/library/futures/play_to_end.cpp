/*
 * Starts a tween and returns its next end event as a future.
 */
#include "library/futures/play_to_end.h"

#include "library/futures/tasks.h"
#include "library/reactive/stream_operators.h"
#include "library/tweens/tween_manager.h"

namespace library {

Future<Unit> Extensions::PlayToEnd(TweenManager& t, bool forwards) {
    // Subscribed before `play`, so that an end reached inside that call isn't missed.
    Future<Unit> end = ToFuture(DiscardValue(t.onEnd()));
    t.play(forwards);
    return end;
}

} // namespace library
