/*
 * Describes single properties of scene objects as pairs of a getter and a setter, with no notion
 * of time, easing or toggling. The aliases are types that `Whole` and `PartOf` turn into such
 * pairs, for the full value or for one number of it. The constants are finished pairs, and several
 * of them read the object during a write to keep the part that they do not drive.
 */
#pragma once

#include "engine/drawing/sprite_renderer.h"
#include "engine/interface/alpha_group.h"
#include "engine/interface/graphic.h"
#include "engine/interface/rectangle.h"
#include "engine/objects/scene_object.h"
#include "library/tweens/serialized/target_property.h"

namespace library {

// The properties that both timelines and state toggles can drive.
namespace TargetProperties {

using LocalPosition = Property<&SceneObject::LocalPosition, &SceneObject::SetLocalPosition>;
using LocalScale = Property<&SceneObject::LocalScale, &SceneObject::SetLocalScale>;
using LocalAngles = Property<&SceneObject::LocalAngles, &SceneObject::SetLocalAngles>;
using AnchoredPosition = Property<&Rectangle::AnchoredPosition, &Rectangle::SetAnchoredPosition>;
using Pivot = Property<&Rectangle::Pivot, &Rectangle::SetPivot>;
using OffsetMin = Property<&Rectangle::OffsetMin, &Rectangle::SetOffsetMin>;
using OffsetMax = Property<&Rectangle::OffsetMax, &Rectangle::SetOffsetMax>;
using GraphicColor = Property<&Graphic::m_Color>;
using GroupAlpha = Property<&AlphaGroup::m_Alpha>;

inline constexpr TargetProperty<SceneObject, Vector2> LocalPositionXY{
    [](const SceneObject& object) { return object.LocalPosition().XY(); },
    [](SceneObject& object, const Vector2& value) {
        // An object at (1, 2, 7) that is given (3, 4) ends at (3, 4, 7).
        object.SetLocalPosition({value, object.LocalPosition().z});
    }};

inline constexpr TargetProperty<SpriteRenderer, Color> SpriteColor{
    [](const SpriteRenderer& renderer) { return renderer.m_Color; },
    [](SpriteRenderer& renderer, const Color& color) { renderer.m_Color = color; }};

// The actual size. Writing it keeps the anchors.
inline constexpr TargetProperty<Rectangle, Vector2> RectSize{
    [](const Rectangle& rectangle) { return rectangle.Size(); },
    [](Rectangle& rectangle, const Vector2& size) { rectangle.SetSize(size); }};

// The least and the greatest anchor along one axis.
template <Axis axis>
inline constexpr TargetProperty<Rectangle, Vector2> Anchors{
    [](const Rectangle& rectangle) {
        // The pair is not a point: x holds the least anchor and y the greatest, for the vertical
        // axis too.
        return Vector2{Along(rectangle.AnchorMin(), axis), Along(rectangle.AnchorMax(), axis)};
    },
    [](Rectangle& rectangle, const Vector2& anchors) {
        // Each corner is read again and changed along one axis only. Writing (0, 1) horizontally
        // to a least anchor of (0.2, 0.5) gives (0, 0.5), and the greatest gets an x of 1 and
        // keeps its y.
        rectangle.SetAnchorMin(WithAlong(rectangle.AnchorMin(), axis, anchors.x));
        rectangle.SetAnchorMax(WithAlong(rectangle.AnchorMax(), axis, anchors.y));
    }};

// Writes both anchors of one axis, and reads the least.
template <Axis axis>
inline constexpr TargetProperty<Rectangle, float> SimpleAnchors{
    [](const Rectangle& rectangle) { return Along(rectangle.AnchorMin(), axis); },
    [](Rectangle& rectangle, const float& anchor) {
        // Reading and writing back is not neutral for a stretched rectangle: anchors at 0.2 and
        // 0.8 read as 0.2, and writing that puts both at 0.2.
        Anchors<axis>.set(rectangle, {anchor, anchor});
    }};

} // namespace TargetProperties

} // namespace library
