#pragma once

#include "library/tweens/tweeners/tween_from_to.h"

#include <optional>

// Tweeners of an object's position, rotation and scale.
namespace library {

// Common base classes, for fields that accept any tweener of a kind.
class TweenPositionBase : public UITweener {};
class TweenScaleBase : public UITweener {};
class TweenRotationBase : public UITweener {
protected:
    void OnUpdate(float /*factor*/, bool /*isFinished*/) override {}
};

using LocalPositionProperty = Property<&SceneObject::LocalPosition, &SceneObject::SetLocalPosition>;
using LocalScaleProperty = Property<&SceneObject::LocalScale, &SceneObject::SetLocalScale>;
using LocalAnglesProperty = Property<&SceneObject::LocalAngles, &SceneObject::SetLocalAngles>;

// A `TweenProperty` with the field names and settings that the following tweeners share.
template <class T, class P, class Base = TweenPositionBase>
class TweenTransformProperty : public TweenProperty<T, P, Base> {
public:
    static constexpr const char* FieldNames = "m_From, m_To, m_Transform";
    static constexpr bool AllowsOvershoot = true;
    static constexpr bool EndsInBegin = false;
};

class TweenLocalPosition final : public TweenTransformProperty<TweenLocalPosition, LocalPositionProperty> {};

enum class TweenPositionType : int32_t { Global, Local };
ENUM_NAMES(TweenPositionType, Global, Local)

class TweenPosition final : public TweenTransformProperty<TweenPosition, LocalPositionProperty> {
public:
    TweenPositionType m_Type = TweenPositionType::Global;

    // Mind the order: the end comes first.
    static TweenPosition& Begin(SceneObject& sceneObject, float duration, Vector3 pos, Vector3 from, OnFinished fMethod,
                                Method method, TweenPositionType type);
    void Fields(FieldList& list) override;

protected:
    void Write(SceneObject& target, const Vector3& value) override;
};

// One axis of the world position.
struct WorldX {
    using Target = SceneObject;
    using Value = float;
    static float Get(const SceneObject& target) { return target.Position().x; }
    static void Set(SceneObject& target, float x);
};
class TweenPositionX final : public TweenTransformProperty<TweenPositionX, WorldX> {
public:
    static TweenPositionX& Begin(SceneObject& sceneObject, float duration, float from, float to, bool /*destroyafter*/,
                                 Method method, const OnFinished& fMethod) {
        return TweenFromTo::Begin(sceneObject, duration, from, to, method, fMethod);
    }
};

// Moves nothing: it times a fall, and calls actions near the ground and on landing.
class TweenPositionY final : public TweenPositionBase {
public:
    Ref<SceneObject> m_Transform;
    float m_From = 0, m_To = 0;
    int32_t m_Floor = 0;
    float m_GroundZet = 0, m_FinalZet = 0; // the depth that it falls to

    static TweenPositionY& Begin(SceneObject& sceneObject, float duration, float from, float to, float groundZ,
                                 bool destroyafter, Method method, OnFinished fMethod, OnFinished maxValue,
                                 int32_t floor);
    void Fields(FieldList& list) override;

protected:
    void OnUpdate(float /*factor*/, bool /*isFinished*/) override {}
};

// The local y position.
struct LocalY {
    using Target = SceneObject;
    using Value = float;
    static float Get(const SceneObject& target) { return target.LocalPosition().y; }
    static void Set(SceneObject& target, float y);
};
class TweenPositionY_NoOrder final : public TweenProperty<TweenPositionY_NoOrder, LocalY> {
public:
    static constexpr bool AllowsOvershoot = true;

    // Mind the order: the delay comes first.
    static TweenPositionY_NoOrder& Begin(SceneObject& sceneObject, float delay, float duration, float from, float to,
                                         OnFinished onFinished, Method method);
};

// Rotates the shorter way. Angles are in degrees.
class TweenLocalRotation final : public TweenTransformProperty<TweenLocalRotation, LocalAnglesProperty> {
protected:
    void OnUpdate(float factor, bool isFinished) override;
};

// Interpolates each angle separately, so that it can rotate by more than 180 degrees.
class TweenRotationLinear final : public TweenProperty<TweenRotationLinear, LocalAnglesProperty> {
public:
    using TweenFromTo::Begin;
    static TweenRotationLinear& Begin(SceneObject& sceneObject, float duration, const Vector3& rot, bool loop) {
        return Begin(sceneObject, duration, rot, loop ? Style::Loop : Style::Once);
    }
    // A template, so that a braced list of angles always means degrees.
    static TweenRotationLinear& Begin(SceneObject& sceneObject, float duration, std::same_as<Quaternion> auto rot) {
        return Begin(sceneObject, duration, rot.Angles());
    }
};

class TweenLocalScale final : public TweenTransformProperty<TweenLocalScale, LocalScaleProperty, TweenScaleBase> {
public:
    Action<> m_UpdateDelegate; // called after each change

protected:
    void Write(SceneObject& target, const Vector3& value) override;
};

// Scales its object while a descendant keeps its world size.
class TweenScaleWithIgnore final : public TweenProperty<TweenScaleWithIgnore, LocalScaleProperty> {
public:
    static constexpr bool AllowsOvershoot = true;
    Ref<SceneObject> mIgnoreTransform;

    TweenScaleWithIgnore() { from = to = Vector3::One(); }

    template <class... More>
    static TweenScaleWithIgnore& Begin(SceneObject& sceneObject, const Ref<SceneObject>& ignore, float duration,
                                       const More&... more) {
        sceneObject.GetOrAdd<TweenScaleWithIgnore>().mIgnoreTransform = ignore;
        return TweenProperty::Begin(sceneObject, duration, more...);
    }
    // Mind the order: with a curve, the end comes first.
    template <class... More>
    static TweenScaleWithIgnore& Begin(SceneObject& sceneObject, const Ref<SceneObject>& ignore, float duration,
                                       const Vector3& end, const Vector3& start, const Curve& curve,
                                       const More&... more) {
        sceneObject.GetOrAdd<TweenScaleWithIgnore>().mIgnoreTransform = ignore;
        return TweenProperty::Begin(sceneObject, duration, start, end, curve, more...);
    }
    void Fields(FieldList& list) override;

protected:
    void Write(SceneObject& target, const Vector3& value) override;
};

// Tweens to the position, rotation and scale of another object.
class TweenTransform final : public UITweener {
public:
    Ref<SceneObject> from, to; // null `from`: starts from the current transform
    bool parentWhenFinished = false;

    static TweenTransform& Begin(SceneObject& sceneObject, float duration, const Ref<SceneObject>& to);
    static TweenTransform& Begin(SceneObject& sceneObject, float duration, const Ref<SceneObject>& from,
                                 const Ref<SceneObject>& to);
    void Fields(FieldList& list) override;

protected:
    void OnUpdate(float factor, bool isFinished) override;

private:
    struct Place {
        Vector3 position;
        Quaternion rotation;
        Vector3 localScale;
    };
    static Place PlaceOf(const SceneObject& object);
    std::optional<Place> m_Start; // the transform at the first step
};

} // namespace library
