#include "library/tweens/tweeners/transform_tweeners.h"

#include "engine/objects/component_class.h"
#include "library/core/transform_exts.h"

namespace library {

void WorldX::Set(SceneObject& target, float x) { SetX(target, x); }

void LocalY::Set(SceneObject& target, float y) {
    Vector3 place = target.LocalPosition();
    target.SetLocalPosition({place.x, y, place.z});
}

FIELDS(TweenPosition, TweenTransformProperty, m_Type)

TweenPosition& TweenPosition::Begin(SceneObject& sceneObject, float duration, Vector3 pos, Vector3 from,
                                    OnFinished fMethod, Method method, TweenPositionType type) {
    TweenPosition& tweener = TweenTransformProperty::Begin(sceneObject, duration, from, pos, fMethod, method);
    tweener.m_Type = type;
    return tweener;
}

void TweenPosition::Write(SceneObject& target, const Vector3& value) {
    m_Type == TweenPositionType::Local ? target.SetLocalPosition(value) : target.SetPosition(value);
}

FIELDS(TweenPositionY, TweenPositionBase, m_Transform, m_From, m_To, m_Floor, m_GroundZet, m_FinalZet)

TweenPositionY& TweenPositionY::Begin(SceneObject& sceneObject, float duration, float from, float to, float groundZ,
                                      bool /*destroyafter*/, Method method, OnFinished fMethod, OnFinished maxValue,
                                      int32_t floor) {
    TweenPositionY& tweener = UITweener::Begin<TweenPositionY>(sceneObject, duration);
    tweener.ignoreTimeScale = false;
    tweener.m_Transform = &sceneObject;
    tweener.m_From = from;
    tweener.m_To = to;
    tweener.m_GroundZet = tweener.m_FinalZet = groundZ;
    tweener.m_Floor = floor;
    tweener.method = method;
    tweener.onFinished += fMethod;
    tweener.onMaxValue = maxValue;
    if (duration <= 0) tweener.GoToEnd();
    return tweener;
}

TweenPositionY_NoOrder& TweenPositionY_NoOrder::Begin(SceneObject& sceneObject, float delay, float duration, float from,
                                                      float to, OnFinished onFinished, Method method) {
    return TweenProperty::Begin(sceneObject, duration, from, to, delay, onFinished, method);
}

void TweenLocalRotation::OnUpdate(float factor, bool /*isFinished*/) {
    Find()->SetLocalRotation(Slerp(Quaternion::FromAngles(from), Quaternion::FromAngles(to), factor));
}

void TweenLocalScale::Write(SceneObject& target, const Vector3& value) {
    target.SetLocalScale(value);
    if (m_UpdateDelegate) m_UpdateDelegate();
}

FIELDS(TweenScaleWithIgnore, TweenProperty, mIgnoreTransform)

void TweenScaleWithIgnore::Write(SceneObject& target, const Vector3& value) {
    target.SetLocalScale(value);
    if (!mIgnoreTransform) return;
    Vector3 above(1, 1, 1), own = mIgnoreTransform->LocalScale();
    for (SceneObject* parent = mIgnoreTransform->Parent(); parent; parent = parent->Parent())
        above = Scaled(above, parent->LocalScale());
    // A parent's scale of 0 can't be compensated: keep the current scale.
    auto kept = [](float above, float own) { return above == 0 ? own : 1 / above; };
    mIgnoreTransform->SetLocalScale({kept(above.x, own.x), kept(above.y, own.y), kept(above.z, own.z)});
}

FIELDS(TweenTransform, UITweener, from, to, parentWhenFinished)

TweenTransform& TweenTransform::Begin(SceneObject& sceneObject, float duration, const Ref<SceneObject>& to) {
    return Begin(sceneObject, duration, nullptr, to);
}

TweenTransform& TweenTransform::Begin(SceneObject& sceneObject, float duration, const Ref<SceneObject>& from,
                                      const Ref<SceneObject>& to) {
    TweenTransform& tweener = UITweener::Begin<TweenTransform>(sceneObject, duration);
    tweener.m_Start.reset();
    tweener.from = from;
    tweener.to = to;
    if (duration <= 0) tweener.GoToEnd();
    return tweener;
}

TweenTransform::Place TweenTransform::PlaceOf(const SceneObject& object) {
    return {object.Position(), object.Rotation(), object.LocalScale()};
}

void TweenTransform::OnUpdate(float factor, bool isFinished) {
    if (!to) return;
    if (!m_Start) m_Start = PlaceOf(Host());
    Place start = from ? PlaceOf(*from) : *m_Start, end = PlaceOf(*to);
    Host().SetPosition(Mixed(start.position, end.position, factor));
    Host().SetLocalScale(Mixed(start.localScale, end.localScale, factor));
    Host().SetRotation(Slerp(start.rotation, end.rotation, factor));
    if (parentWhenFinished && isFinished) Host().SetParent(to.Get());
}

COMPONENTS(TweenPosition, TweenLocalPosition, TweenPositionX, TweenPositionY, TweenPositionY_NoOrder,
           TweenLocalRotation, TweenRotationLinear, TweenRotationBase, TweenLocalScale, TweenScaleWithIgnore,
           TweenTransform)

} // namespace library
