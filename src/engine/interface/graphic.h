#pragma once

#include "engine/maths/shapes.h"
#include "engine/objects/component.h"

namespace engine {

class DrawList;
struct Matrix;

// Base class of elements that draw inside their object's rectangle. One per object; children are drawn on top of it,
// the last child topmost.
class Graphic : public Component {
public:
    Color m_Color;
    // Whether it takes touches away from the world beneath. Pointer events go to its object or an ancestor.
    bool m_TakesTouches = true;
    // Multiplies the colour during a temporary state, such as being pressed. Not serialised.
    Color m_Tint;

    // Returns the colour that `Draw` gets, before tint and fading. Nothing is drawn if it is transparent.
    virtual Color BaseColor() const { return m_Color; }
    // Draws the element. `place` is the transform of its pivot; `color` includes tint and fading.
    virtual void Draw(DrawList& list, const Matrix& place, Color color) const = 0;

    Rect Area() const; // of its rectangle, from its pivot

    void CreationStep() override; // adds a rectangle if there is none
    void Fields(FieldList&) override;
};

} // namespace engine
