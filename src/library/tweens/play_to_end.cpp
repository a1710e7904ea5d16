/*
 * Turns one run of a tween manager into a future; the listener goes in before `play`, so an end
 * reached at once isn't missed.
 */
#include "library/tweens/play_to_end.h"

#include "library/reactive/subscribe.h"
#include "library/tweens/tween_manager.h"

namespace library {

Future<Unit> Extensions::PlayToEnd(TweenManager& t, bool forwards) {
    Promise<Unit> promise;
    Future<Unit> ended = Future<>::Async(promise);
    subscribeForOneEvent(t.onEnd(), NoOpDisposableTracker::instance,
                         [promise](TweenCallback::Event) { promise.Complete(Unit::_); });
    t.play(forwards);
    return ended;
}

} // namespace library
