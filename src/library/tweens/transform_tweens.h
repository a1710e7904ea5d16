#pragma once

#include "library/tweens/tween_manager.h"

// One-call tweens of an object. They are already playing when returned, and stop when the object is destroyed.
namespace library {

inline namespace TransformExts {

// Rotates to these local angles, in degrees, the shorter way.
TweenManager::Handle DOLocalRotateAdvanced(SceneObject& t, Vector3 endValue, float duration);

} // namespace TransformExts

inline namespace AsyncTaskExts {

// Moves to this world position. `snapping` rounds every position to whole numbers.
TweenManager::Handle DOMove_vant(SceneObject& target, Vector3 endValue, float duration, bool snapping = false);

} // namespace AsyncTaskExts

} // namespace library
