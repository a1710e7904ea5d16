/*
 * Makes sure that a graphic's object has a rectangle, and reads the graphic's area from it, or a
 * default `Rect` without one.
 */
#include "engine/interface/graphic.h"

#include "engine/interface/rectangle.h"
#include "engine/objects/component_class.h"
#include "engine/objects/scene_object.h"

namespace engine {

FIELDS(Graphic, Component, m_Color, m_TakesTouches)

void Graphic::CreationStep() { Host().GetOrAdd<Rectangle>(); }

Rect Graphic::Area() const {
    const Rectangle* rectangle = Host().Get<Rectangle>();
    return rectangle ? rectangle->Area() : Rect();
}

} // namespace engine
