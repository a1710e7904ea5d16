/*
 * Drives another manager component's timeline as one element, by turning this element's time into
 * a fraction of its duration and that into a time on the nested timeline. Without a target, moves
 * do nothing.
 */
#include "library/tweens/serialized/nested_tweener.h"

#include "engine/records/data_class.h"

namespace library {

FIELDS(tweeners::TweenManager, SerializedTweenerV2Base, _customDuration, _reversed, _duration, _timeScale)

float tweeners::TweenManager::duration() const {
    if (_customDuration) return _duration;
    if (!_target) return 1;
    return _timeScale == 0 ? 0 : _target->timeline()->duration() / _timeScale;
}

void tweeners::TweenManager::trySetDuration(float seconds) {
    if (_customDuration) _duration = seconds;
}

float tweeners::TweenManager::NestedTime(float fraction) const {
    // For example, 0.5 s into a duration of 2 s is a fraction of 0.25; on a nested timeline of 4 s
    // that is 1 s, or 3 s when reversed.
    return (_reversed ? 1 - fraction : fraction) * _target->timeline()->duration();
}

void tweeners::TweenManager::applyStateAt(float time) {
    if (_target) _target->timeline()->setTimePassed(NestedTime(duration() == 0 ? 1 : time / duration()));
}

// An element without duration runs over the whole nested timeline in one move.
void tweeners::TweenManager::setRelativeTimePassed(const TweenMove& move) {
    if (!_target) return;
    float seconds = duration(), end = move.playingForwards ? 1 : 0;
    TweenMove nested = move;
    nested.previousTimePassed = NestedTime(seconds == 0 ? 1 - end : move.previousTimePassed / seconds);
    nested.timePassed = NestedTime(seconds == 0 ? end : move.timePassed / seconds);
    // Reversing flips the direction as well, so that it agrees with the mirrored times above.
    nested.playingForwards = move.playingForwards != _reversed;
    _target->timeline()->setRelativeTimePassed(nested);
}

static void RegisterNestedTweener() { RegisterData<tweeners::TweenManager>("tweeners.TweenManager"); }
AT_REGISTRATION(RegisterNestedTweener)

} // namespace library
