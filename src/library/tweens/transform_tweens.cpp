#include "library/tweens/transform_tweens.h"

#include "library/tweens/tweener.h"

#include <cmath>

namespace library {

template <class A>
static TweenManager::Handle Start(SceneObject& target, const Tween<A>& tween,
                                  std::type_identity_t<TweenMutator<A, Ref<SceneObject>>> write) {
    auto tweener = Tweener<>::a(tween, Ref<SceneObject>(&target), std::move(write));
    return TweenManagerExts::managed(tweener, target, TweenTime::OnUpdate, 0)->play(true);
}

TweenManager::Handle TransformExts::DOLocalRotateAdvanced(SceneObject& t, Vector3 endValue, float duration) {
    Tween<Quaternion>::Ops evenly{Slerp, TweenOps::quaternion.diff};
    Tween<Quaternion> turn(t.LocalRotation(), Quaternion::FromAngles(endValue), false, Eases::quadOut, evenly,
                           duration);
    return Start(t, turn, [](Quaternion value, const Ref<SceneObject>& target, bool) {
        if (target) target->SetLocalRotation(value);
    });
}

static void PositionAtWholeNumbers(Vector3 value, const Ref<SceneObject>& target, bool relative) {
    Vector3 whole(std::nearbyint(value.x), std::nearbyint(value.y), std::nearbyint(value.z));
    TweenMutatorsU::position(whole, target, relative);
}

TweenManager::Handle AsyncTaskExts::DOMove_vant(SceneObject& target, Vector3 endValue, float duration, bool snapping) {
    Tween<Vector3> way(target.Position(), endValue, false, Eases::quadOut, TweenOps::vector3, duration);
    return Start(target, way, snapping ? PositionAtWholeNumbers : TweenMutatorsU::position);
}

} // namespace library
