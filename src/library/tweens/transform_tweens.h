#pragma once

#include "library/tweens/tween_manager.h"

// Motions of one object in a single call. They play already when they are returned, and stop when the object goes.
namespace library {

inline namespace TransformExts {

// Its local rotation to these angles in degrees, the shorter way.
TweenManager::Handle DOLocalRotateAdvanced(SceneObject& t, Vector3 endValue, float duration);

} // namespace TransformExts

inline namespace AsyncTaskExts {

// Its place in the world. With `snapping` it only ever stands at whole numbers.
TweenManager::Handle DOMove_vant(SceneObject& target, Vector3 endValue, float duration, bool snapping = false);

} // namespace AsyncTaskExts

} // namespace library
