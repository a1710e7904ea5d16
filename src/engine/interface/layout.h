#pragma once

#include "engine/maths/axis.h"

#include <cstdint>

namespace engine {

class SceneObject;

// The space that an element wants along one axis, in units of the canvas. A negative value means no preference.
struct LayoutSize {
    float min = -1;
    float preferred = -1;
    float flexible = -1; // its share of the space left over after all have their preferred size
};

// A component that tells layouts how large its object wants to be.
class ILayoutElement {
public:
    virtual ~ILayoutElement() = default;
    // Called before `GetLayoutSize`, children first. All widths are set before any height is calculated.
    virtual void CalculateLayoutInput(Axis) {}
    virtual LayoutSize GetLayoutSize(Axis axis) const = 0;
    // Among the components of one object the highest priority wins, and among equals the largest value.
    virtual int LayoutPriority() const { return 0; }
};

// A component that sets sizes or positions. Derive from one of the two interfaces below.
class ILayoutController {
public:
    virtual ~ILayoutController() = default;
    virtual void SetLayout(Axis axis) = 0;
};
// Sets the rectangle of its own object.
class ILayoutSelfController : public ILayoutController {};
// Sets the rectangles of its object's children.
class ILayoutGroup : public ILayoutController {};

// Lays out marked objects once a frame, just before drawing. Rectangles, labels and layout components mark themselves.
class Layout {
public:
    // Schedules a rebuild of the layout that the object takes part in, if there is one.
    static void Mark(const SceneObject& object);
    // Lays out the object and all its active descendants now.
    static void RebuildNow(const SceneObject& root);
    // Runs the scheduled rebuilds now. Does nothing during a rebuild.
    static void RebuildMarked();

    // Returns what the object's enabled layout elements want together. No value is negative.
    static LayoutSize SizeOf(const SceneObject& object, Axis axis);
    // Returns the number of rebuilds so far, for tests.
    static int64_t RebuildCount();
};

} // namespace engine
