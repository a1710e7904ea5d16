/*
 * Walks the object tree depth first, handing the combined group settings down by value so that
 * siblings don't affect one another. Disabled components count as absent, and an inactive child is
 * skipped with everything below it.
 */
#include "engine/interface/canvas_walk.h"

#include "engine/interface/alpha_group.h"
#include "engine/interface/canvas.h"
#include "engine/interface/graphic.h"
#include "engine/interface/mask.h"
#include "engine/interface/rectangle.h"
#include "engine/objects/scene_object.h"

namespace engine {

template <class T>
static const T* Working(const SceneObject& object) {
    const T* found = object.Get<T>();
    return found && found->Enabled() ? found : nullptr;
}

static Rect UprightArea(const SceneObject& object) {
    const Rectangle* rectangle = object.Get<Rectangle>();
    if (!rectangle) return {};
    auto corners = rectangle->WorldCorners();
    // Takes two opposite corners as lower left and upper right, which holds for a rectangle that
    // isn't turned.
    Vector2 min = corners[0].XY(), size = corners[2].XY() - min;
    return {min.x, min.y, size.x, size.y};
}

void CanvasWalk::Over(const Canvas& canvas) { Over(canvas.Host(), {}); }

void CanvasWalk::Over(const SceneObject& object, Groups groups) {
    if (auto* group = Working<AlphaGroup>(object)) {
        groups.alpha *= Clamp01(group->m_Alpha);
        // Once an outer group refuses touches, no inner group can allow them again.
        groups.takesTouches &= group->m_TakesTouches;
    }
    auto* mask = Working<Mask>(object);
    auto* element = Working<Graphic>(object);
    // Visited before BeginMask, so an object's own graphic isn't clipped by its own mask.
    if (element && (!mask || mask->m_ShowsGraphic)) VisitElement(*element, groups);
    if (mask) BeginMask(UprightArea(object));
    for (const SceneObject* child : object.Children())
        if (child->ActiveSelf()) Over(*child, groups);
    if (mask) EndMask();
}

} // namespace engine
