#include "library/tweens/tween_mutators.h"

#include "engine/objects/scene_object.h"
#include "library/tweens/property.h"

namespace library::TweenMutatorsU {

template <class A>
static A Sum(const A& a, const A& b) {
    return a + b;
}
static Quaternion Sum(Quaternion a, Quaternion b) { return a * b; }

template <auto... Members, class A, class T>
static void Mutate(const A& value, const Ref<T>& target, bool relative) {
    using P = Property<Members...>;
    if (!dead(target)) P::Set(*target, relative ? Sum(P::Get(*target), value) : value);
}

void position(Vector3 value, const Ref<SceneObject>& target, bool relative) {
    Mutate<&SceneObject::Position, &SceneObject::SetPosition>(value, target, relative);
}
void localPosition(Vector3 value, const Ref<SceneObject>& target, bool relative) {
    Mutate<&SceneObject::LocalPosition, &SceneObject::SetLocalPosition>(value, target, relative);
}
void localScale(Vector3 value, const Ref<SceneObject>& target, bool relative) {
    Mutate<&SceneObject::LocalScale, &SceneObject::SetLocalScale>(value, target, relative);
}
void localEulerAngles(Vector3 value, const Ref<SceneObject>& target, bool relative) {
    Mutate<&SceneObject::LocalAngles, &SceneObject::SetLocalAngles>(value, target, relative);
}
void rotation(Quaternion value, const Ref<SceneObject>& target, bool relative) {
    Mutate<&SceneObject::Rotation, &SceneObject::SetRotation>(value, target, relative);
}

} // namespace library::TweenMutatorsU
