/*
 * Blends between two scales by the screen's aspect ratio and publishes the result.
 */
#include "library/interface/layouts/ui_aspect_ratio_scaler.h"

#include "engine/objects/scene_object.h"
#include "engine/window/screen.h"
#include "library/core/floats.h"

namespace library {

FIELDS(UIAspectRatioScaler, Component, minAspect, maxAspect, minScale, maxScale)

namespace {

constexpr float Threshold = 0.01f; // smaller changes of the aspect ratio are ignored

float ScreenAspect() { return Screen::Size().x / Screen::Size().y; }

} // namespace

void UIAspectRatioScaler::ApplyScale() {
    float aspect = ScreenAspect();
    // With the default limits, an aspect of 1.65 lies halfway between the scales; beyond the
    // limits the nearer scale applies.
    Vector3 scale = Lerp(minScale, maxScale, Clamp01(InverseLerpUnclamped(aspect, minAspect, maxAspect)));
    Host().SetLocalScale(scale);
    _localScaleRx.value(scale);
    _aspectRatio.value(aspect);
}

void UIAspectRatioScaler::FrameStep() {
    // Compares with the last aspect applied here, not with the last frame's, so slow changes add
    // up. The initial -1 makes the first frame apply.
    if (std::abs(ScreenAspect() - lastAspect) <= Threshold) return;
    ApplyScale();
    lastAspect = ScreenAspect();
}

COMPONENTS(UIAspectRatioScaler)

} // namespace library
