#pragma once

#include "engine/maths/rotation.h"
#include "engine/maths/shapes.h"
#include "engine/objects/ref.h"
#include "layers.h"

#include <functional>

namespace engine {
class SceneObject;
}

namespace library {

// Writes a value into a target, or adds it to what is there.
template <class A, class T>
using TweenMutator = std::function<void(const A& value, const T& target, bool relative)>;

// They do nothing once the target is gone.
namespace TweenMutatorsU {

inline bool dead(const RefBase& o) { return !o.Alive(); }

void position(Vector3 value, const Ref<SceneObject>& target, bool relative);
void localPosition(Vector3 value, const Ref<SceneObject>& target, bool relative);
void localScale(Vector3 value, const Ref<SceneObject>& target, bool relative);
void localEulerAngles(Vector3 value, const Ref<SceneObject>& target, bool relative); // degrees
void rotation(Quaternion value, const Ref<SceneObject>& target, bool relative);

} // namespace TweenMutatorsU

} // namespace library
