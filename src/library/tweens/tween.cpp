#include "library/tweens/tween.h"

#include "engine/maths/rotation.h"
#include "library/core/log.h"

#include <cmath>

namespace library {

float ValidTweenDuration(float seconds) {
    if (seconds >= 0) return seconds;
    Log::Warning("Got tween duration < 0, forcing to 0!");
    return 0;
}

namespace TweenOps {

template <float (*Round)(float)>
static int32_t BetweenWhole(int32_t start, int32_t end, float t) {
    return ToInt(Round(Between<float>(static_cast<float>(start), static_cast<float>(end), t)));
}

constinit const Tween<Quaternion>::Ops quaternion{Between<Quaternion>,
                                                  [](Quaternion a, Quaternion b) { return a * b.Inverse(); }};
constinit const Tween<int32_t>::Ops intRounded{BetweenWhole<std::nearbyint>, Change<int32_t>};
constinit const Tween<int32_t>::Ops intFloored{BetweenWhole<std::floor>, Change<int32_t>};
constinit const Tween<int32_t>::Ops intCeiled{BetweenWhole<std::ceil>, Change<int32_t>};

} // namespace TweenOps

} // namespace library
