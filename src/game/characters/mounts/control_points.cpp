#include "game/characters/mounts/control_points.h"

#include <cmath>
#include <numbers>

namespace game {

// Returns the pair's angle in degrees, counter-clockwise.
static float Slope(const MarkerPair& pair) {
    Vector3 across = pair.right - pair.left;
    return std::atan2(across.y, across.x) * 180 / std::numbers::pi_v<float>;
}

void ControllPointResult::Pass(SceneObject& t) const {
    t.SetLocalPosition(Position);
    t.SetLocalRotation(Rotation);
    t.SetLocalScale(Scale);
}

std::optional<ControllPointResult> ControllPointHelper::SinglePoint(const SceneObject& hat, HatMarkerType type,
                                                                    const SceneObject& head) {
    SceneObject* onHat = FindInObjectScope<HatMarker>(hat, type);
    SceneObject* onHead = FindInObjectScope<HatMarker>(head, type);
    if (!onHat || !onHead) return std::nullopt;
    Quaternion rotation = onHead->LocalRotation();
    Vector3 position = head.LocalPoint(onHead->Position()) - rotation * hat.LocalPoint(onHat->Position());
    return ControllPointResult{position, rotation, {onHead->LocalScale().x, onHead->LocalScale().y, 1}};
}

std::optional<ControllPointResult> ControllPointHelper::DoublePoint(const SceneObject& hat, const SceneObject& head) {
    std::optional<MarkerPair> onHat = FindPair<HatMarker>(hat, hat), onHead = FindPair<HatMarker>(head, head);
    std::optional<float> scale = onHat && onHead ? ScaleBetween(*onHat, *onHead) : std::nullopt;
    if (!scale) return std::nullopt;
    return Align(*onHat, *onHead, *scale);
}

std::optional<float> ControllPointHelper::ScaleBetween(const MarkerPair& item, const MarkerPair& wearer) {
    float scale = Distance(wearer.left.XY(), wearer.right.XY()) / Distance(item.left.XY(), item.right.XY());
    return std::isnormal(scale) ? std::optional(scale) : std::nullopt;
}

ControllPointResult ControllPointHelper::Align(const MarkerPair& item, const MarkerPair& wearer, float scale) {
    float degrees = Slope(wearer) - Slope(item);
    Quaternion rotation = Quaternion::FromAngles({0, 0, degrees});
    return {wearer.Middle() - rotation * item.Middle() * scale, rotation, {scale, scale, 1}};
}

bool ControllPointHelper::IsActiveBelow(const SceneObject& object, const SceneObject& top) {
    for (const SceneObject* at = &object; at != &top; at = at->Parent())
        if (!at->ActiveSelf()) return false;
    return true;
}

} // namespace game
