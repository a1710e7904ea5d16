#pragma once

#include "library/tweens/tweeners/interface_tweeners.h"
#include "library/tweens/tweeners/transform_tweeners.h"

// The tweeners for a banner's artwork.
namespace services {

// A `UITweener` whose bounce doesn't overshoot before its first rebound.
class UITweenerMoreApps : public UITweener {
protected:
    float Bounce(float x) const override { return BounceLogic(x, BounceSteepness); }
};

// Moves an interface element's anchored position.
class TweenAnchorMoreApps final
    : public TweenProperty<TweenAnchorMoreApps, AnchoredPositionProperty, UITweenerMoreApps> {
public:
    static constexpr bool AllowsOvershoot = true;
    static constexpr bool EndsInBegin = false;

    Vector3 position() { return Read(*Find()); }
    void position(Vector3 value) { Write(*Find(), value); }
};

// Turns its object the shorter way round. Angles in degrees.
class TweenRotationMoreApps final
    : public TweenProperty<TweenRotationMoreApps, LocalAnglesProperty, UITweenerMoreApps> {
public:
    using TweenFromTo::Begin;
    // A template, so that a braced list of angles always means degrees.
    static TweenRotationMoreApps& Begin(SceneObject& sceneObject, float duration, std::same_as<Quaternion> auto rot) {
        return Begin(sceneObject, duration, rot.Angles());
    }

    Quaternion rotation() { return Find()->LocalRotation(); }
    void rotation(Quaternion value) { Find()->SetLocalRotation(value); }

protected:
    void OnUpdate(float factor, bool isFinished) override;
};

// The same for an object that data may name. Begun without a start, it starts at the object's angles in the world.
class TweenLocalRotationMoreApps final
    : public TweenTransformProperty<TweenLocalRotationMoreApps, LocalAnglesProperty, UITweenerMoreApps> {
public:
    // Turns `sceneObject` itself, whichever object data has named.
    template <class... More>
    static TweenLocalRotationMoreApps& Begin(SceneObject& sceneObject, float duration, const Vector3& angles,
                                             const More&... more) {
        sceneObject.GetOrAdd<TweenLocalRotationMoreApps>().target = &sceneObject;
        return TweenFromTo::Begin(sceneObject, duration, angles, more...);
    }

protected:
    Vector3 Read(SceneObject& target) const override { return target.Rotation().Angles(); }
    void OnUpdate(float factor, bool isFinished) override;
};

// Moves nothing.
class TweenRotationBaseMoreApps final : public UITweenerMoreApps {
protected:
    void OnUpdate(float /*factor*/, bool /*isFinished*/) override {}
};

} // namespace services
