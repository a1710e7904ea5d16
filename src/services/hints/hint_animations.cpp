#include "services/hints/hint_animations.h"

#include "engine/drawing/camera.h"
#include "library/core/motion/tween_entities.h"
#include "services/hints/fading_object.h"

namespace services {

namespace {

constexpr float HiddenScale = 0.001f;
// The point whose half of the view decides the side lies this far ahead of the hint, so that it doesn't flip back and
// forth in the middle.
constexpr float RightProbeUnits = 1.95f, LeftProbeUnits = -1.6f;

void ScaleTo(SceneObject& object, Vector3 scale, float seconds) {
    TweenAdaptive::Begin(object).Stop().New<LocalScaleTA>().Set(scale, seconds).Next().Go();
}

} // namespace

bool IsInView(const Camera& camera, Vector3 position) {
    float x = camera.WorldToViewport(position).x;
    return x > 0 && x < 1;
}

void ScalingAnimation::Animate(SceneObject& hintObject, bool isRight) {
    hintObject.SetLocalScale(Vector3::One() * HiddenScale);
    ScaleTo(hintObject, {isRight != mirrored ? scale : -scale, scale, scale}, duration);
}

void ScalingAnimation::Stop(SceneObject& hintObject) {
    // A mirrored hint shrinks mirrored: the tween would flip it first.
    float x = std::copysign(HiddenScale, hintObject.LocalScale().x);
    ScaleTo(hintObject, {x, HiddenScale, HiddenScale}, duration);
}

bool ScalingAnimation::SetPosition(Vector3 position, SceneObject& hintObject, bool isRight,
                                   const CameraOption& cameraOption) {
    bool side = isRight;
    if (Ref<Camera> camera = cameraOption.GetOrElse(nullptr))
        side = camera->WorldToViewport(position + Vector3(isRight ? RightProbeUnits : LeftProbeUnits, 0)).x > 0.5f;
    hintObject.SetPosition(position);
    if (side != isRight) Animate(hintObject, side);
    return side;
}

void FadingAnimation::Animate(SceneObject& hintObject, bool) {
    hintObject.ForEach<FadingObject>(In::Object, [](FadingObject& fading) { fading.FadeIn(); });
}

void FadingAnimation::Stop(SceneObject& hintObject) {
    hintObject.ForEach<FadingObject>(In::Object, [](FadingObject& fading) { fading.StopObject(); });
}

RECORDS(ScalingAnimation, FadingAnimation)

} // namespace services
