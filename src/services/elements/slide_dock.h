#pragma once

#include "engine/maths/vectors.h"
#include "engine/objects/ref.h"
#include "library/core/motion/tween_adaptive.h"

namespace services {

// The slide that docks share: an object goes to a local place two frames from now, or after `delay` seconds more, and
// then `finish` runs. One that is under way turns to the new place, and its own finish never comes. `time` is in
// twentieths of a second, as the docks' data has it; as every slide begins from standstill, one of 0.5 takes 1.2
// seconds.
void SlideDock(const Ref<SceneObject>& object, Vector3 place, float time, Action<> finish, float delay = 0);

} // namespace services
