/*
 * Chains a single adaptive tween that waits, moves the object's local position and then runs the
 * callback.
 */
#include "services/elements/slide_dock.h"

#include "library/core/motion/tween_entities.h"

namespace services {

// A `time` of 10 reaches the tween as 10 * 0.05 = 0.5.
static constexpr float SecondsPerTime = 0.05f;

void SlideDock(const Ref<SceneObject>& object, Vector3 place, float time, Action<> finish, float delay) {
    TweenAdaptive::Begin(*object)
        .DelayUpdateFrames(2)
        .Delay(delay)
        .New<LocalPositionTA>()
        .Set(place, time * SecondsPerTime)
        .SmoothOut(0.03f)
        .SmoothIn(6)
        .Next()
        .FinishMethod(std::move(finish))
        .Go();
}

} // namespace services
