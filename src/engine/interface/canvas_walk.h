#pragma once

#include "engine/maths/shapes.h"

namespace engine {

class Canvas;
class Graphic;
class Mask;
class SceneObject;

// Visits the visible elements of a canvas in drawing order: parents before children, the last child on top.
class CanvasWalk {
public:
    virtual ~CanvasWalk() = default;
    void Over(const Canvas& canvas);

protected:
    // The combined effect of an element's enclosing AlphaGroups.
    struct Groups {
        float alpha = 1;
        bool takesTouches = true;
    };
    virtual void VisitElement(const Graphic& element, const Groups& groups) = 0;
    // Called around a mask's descendants. `area` is axis-aligned, in canvas space.
    virtual void BeginMask(const Rect& area) = 0;
    virtual void EndMask() = 0;

private:
    void Over(const SceneObject& object, Groups groups);
};

} // namespace engine
