/*
 * Derives a rectangle's size and position from its parent's and passes changes down the tree.
 * Setting the anchors, pivot or size delta ends in `Place`, which moves the object along with its
 * anchors' reference point. If the area changed too, it marks the layout, places the children and
 * notifies the `TakesResize` components. `m_PlacedFrom` links the local position to the anchored
 * one, which is their difference, so it may only change together with the local position.
 */
#include "engine/interface/rectangle.h"

#include "engine/interface/layout.h"
#include "engine/objects/component_class.h"
#include "engine/objects/world.h"

namespace engine {

FIELDS(Rectangle, Component, m_AnchorMin, m_AnchorMax, m_Pivot, m_SizeDelta, m_PlacedFrom)

static Vector2 Times(Vector2 a, Vector2 b) { return {a.x * b.x, a.y * b.y}; }

// Looks at the direct parent only: an object without a rectangle in between cuts off those above
// it.
static Rectangle* Above(const SceneObject& object) {
    return object.Parent() ? object.Parent()->Get<Rectangle>() : nullptr;
}

// ---- following the parent

Vector2 Rectangle::ParentSize() const {
    const Rectangle* parent = Above(Host());
    return parent ? parent->Size() : Vector2();
}

Vector2 Rectangle::Size() const {
    Vector2 stretch = m_AnchorMax - m_AnchorMin;
    if (stretch.x == 0 && stretch.y == 0) return m_SizeDelta;
    // In a parent 300 wide, anchors at 0 and 1 with a size delta of -20 give a width of 280.
    return m_SizeDelta + Times(ParentSize(), stretch);
}

Rect Rectangle::Area() const {
    // The pivot is the local origin: a width of 100 with pivot 0.25 begins at -25.
    Vector2 size = Size(), corner = -Times(size, m_Pivot);
    return {corner.x, corner.y, size.x, size.y};
}

Vector2 Rectangle::AnchorPoint() const {
    const Rectangle* parent = Above(Host());
    if (!parent) return {};
    Rect area = parent->Area();
    // The pivot also picks the point between the anchors. With anchors at 0 and 1 and pivot 0.5,
    // it is the middle of the parent.
    return area.Min() + Times(area.Size(), m_AnchorMin + Times(m_AnchorMax - m_AnchorMin, m_Pivot));
}

std::array<Vector3, 4> Rectangle::WorldCorners() const {
    Vector2 min = Area().Min(), max = Area().Max();
    const Matrix& world = Host().ToWorld();
    return {world.Point(min), world.Point({min.x, max.y}), world.Point(max), world.Point({max.x, min.y})};
}

// Keeps the anchored position when the anchors move. Children depend only on this rectangle's area.
void Rectangle::Place() {
    Vector2 from = AnchorPoint();
    if (from != m_PlacedFrom) {
        Host().SetLocalPosition(Host().LocalPosition() + (from - m_PlacedFrom));
        m_PlacedFrom = from;
    }
    Rect area = Area();
    if (area == m_PlacedArea) return;
    // Stored before anything is notified, so that a nested call with the same area returns at
    // once.
    m_PlacedArea = area;
    Layout::Mark(Host());
    PlaceChildren();
    ForEach<TakesResize>(
        In::Object, [](TakesResize& one) { World::Guard(dynamic_cast<Component&>(one), [&one] { one.OnResize(); }); });
}

// A resize handler may add or remove children.
void Rectangle::PlaceChildren() const {
    const std::vector<SceneObject*>& children = Host().Children();
    // Counts by index and rereads the size, because a changed vector would invalidate iterators.
    for (size_t i = 0; i < children.size(); i++)
        if (auto* rectangle = children[i]->Get<Rectangle>()) rectangle->Place();
}

// A layout group skips inactive children.
void Rectangle::EnableStep() { Layout::Mark(Host()); }
void Rectangle::DisableStep() {
    // The parent's group has to arrange the remaining children anew.
    if (Host().Parent()) Layout::Mark(*Host().Parent());
}

// ---- setting

void Rectangle::SetAnchorMin(Vector2 anchor) { m_AnchorMin = anchor, Place(); }
void Rectangle::SetAnchorMax(Vector2 anchor) { m_AnchorMax = anchor, Place(); }
void Rectangle::SetPivot(Vector2 pivot) { m_Pivot = pivot, Place(); }
void Rectangle::SetSizeDelta(Vector2 size) { m_SizeDelta = size, Place(); }

Vector3 Rectangle::AnchoredPosition3D() const { return Host().LocalPosition() - m_PlacedFrom; }
void Rectangle::SetAnchoredPosition3D(Vector3 position) { Host().SetLocalPosition(position + m_PlacedFrom); }
void Rectangle::SetAnchoredPosition(Vector2 position) { SetAnchoredPosition3D({position, Host().LocalPosition().z}); }

Vector2 Rectangle::OffsetMin() const { return AnchoredPosition() - Times(m_SizeDelta, m_Pivot); }
Vector2 Rectangle::OffsetMax() const { return OffsetMin() + m_SizeDelta; }

void Rectangle::SetOffsetMin(Vector2 offset) {
    // Read first, since it depends on the size delta that changes next. The upper right corner
    // stays: moving the offset from 10 to 30 with the other at 110 leaves a size delta of 80.
    Vector2 max = OffsetMax();
    SetSizeDelta(max - offset);
    SetAnchoredPosition(offset + Times(m_SizeDelta, m_Pivot));
}

void Rectangle::SetOffsetMax(Vector2 offset) {
    // Likewise read before the change, so that the lower left corner stays.
    Vector2 min = OffsetMin();
    SetSizeDelta(offset - min);
    SetAnchoredPosition(min + Times(m_SizeDelta, m_Pivot));
}

void Rectangle::SetWidth(float width) {
    // Reverses `Size`: a width of 280 in a parent 300 wide, with anchors at 0 and 1, needs a size
    // delta of -20.
    SetSizeDelta({width - ParentSize().x * (m_AnchorMax.x - m_AnchorMin.x), m_SizeDelta.y});
}

void Rectangle::SetHeight(float height) {
    SetSizeDelta({m_SizeDelta.x, height - ParentSize().y * (m_AnchorMax.y - m_AnchorMin.y)});
}

COMPONENTS(Rectangle)

} // namespace engine
