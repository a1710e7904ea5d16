#include "library/tweens/tweeners/ignore_time_scale.h"

#include "engine/basics/time.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace library {

void IgnoreTimeScale::EnableStep() {
    mTimeDelta = 0;
    mTimeStarted = true;
    mTimeStart = Time::Real();
}

float IgnoreTimeScale::UpdateRealTimeDelta() {
    mRt = Time::Real();
    if (!std::exchange(mTimeStarted, true)) mTimeStart = mRt; // never enabled before
    mActual += std::max(0.0, mRt - mTimeStart);
    double whole = std::nearbyint(mActual * 1000) / 1000;
    mActual -= whole;
    mTimeStart = mRt;
    return mTimeDelta = static_cast<float>(std::min(whole, 1.0));
}

} // namespace library
