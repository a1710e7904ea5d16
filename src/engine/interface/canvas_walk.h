#pragma once

#include "engine/maths/shapes.h"

namespace engine {

class Canvas;
class Graphic;
class Mask;
class SceneObject;

// Goes over all that shows on a canvas in the order in which it covers what came before: each object ahead of its
// children, the last child on top.
class CanvasWalk {
public:
    virtual ~CanvasWalk() = default;
    void Over(const Canvas& canvas);

protected:
    // What the groups around an element leave of it.
    struct Groups {
        float alpha = 1;
        bool takesTouches = true;
    };
    virtual void Meet(const Graphic& element, const Groups& groups) = 0;
    // Around all that lies below a mask. `area` is upright, in the space of the canvas.
    virtual void BeginMask(const Rect& area) = 0;
    virtual void EndMask() = 0;

private:
    void Over(const SceneObject& object, Groups groups);
};

} // namespace engine
