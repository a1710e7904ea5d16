/*
 * Turns a banner's objects by interpolating between two orientations at each tween update, and
 * registers the banner tweeners as components.
 */
#include "services/promotion/banner_tweeners.h"

namespace services {

// Interpolates orientations and not single angles: from 350 to 10 degrees it turns by 20, not back
// by 340.
static Quaternion Between(Vector3 fromAngles, Vector3 toAngles, float factor) {
    return Slerp(Quaternion::FromAngles(fromAngles), Quaternion::FromAngles(toAngles), factor);
}

void TweenRotationMoreApps::OnUpdate(float factor, bool /*isFinished*/) { rotation(Between(from, to, factor)); }

void TweenLocalRotationMoreApps::OnUpdate(float factor, bool /*isFinished*/) {
    Find()->SetLocalRotation(Between(from, to, factor));
}

COMPONENTS(TweenAnchorMoreApps, TweenRotationMoreApps, TweenLocalRotationMoreApps, TweenRotationBaseMoreApps)

} // namespace services
