#pragma once

#include "engine/basics/ref.h"
#include "engine/maths/vectors.h"
#include "library/core/motion/tween_adaptive.h"

namespace services {

// Runs the slide that docks share: moves an object to a local position, starting two frames from now plus `delay`
// seconds, and then calls `finish`. A slide in progress is redirected to the new position, and its own `finish` is
// never called. `time` is in twentieths of a second, as in the docks' data; because every slide starts from rest, a
// `time` of 0.5 takes 1.2 seconds.
void SlideDock(const Ref<SceneObject>& object, Vector3 place, float time, Action<> finish, float delay = 0);

} // namespace services
