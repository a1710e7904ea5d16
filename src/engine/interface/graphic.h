#pragma once

#include "engine/maths/shapes.h"
#include "engine/objects/component.h"

namespace engine {

class DrawList;
struct Matrix;

// An element that shows something inside its object's rectangle. One stands on an object; those of its children lie on
// top of it, the last child's uppermost.
class Graphic : public Component {
public:
    Color m_Color;
    // Whether fingers that come down on it are its own and not the world's beneath. They are told to it and to what is
    // above it in the tree.
    bool m_TakesTouches = true;
    // Multiplies the colour for as long as a state lasts, as being pressed. Not kept with the data.
    Color m_Tint;

    // Returns the colour that `Draw` gets, before tint and fading. Nothing is drawn if it is transparent.
    virtual Color BaseColor() const { return m_Color; }
    // `place` is where its pivot lies; `color` is its own after all that changes it.
    virtual void Draw(DrawList& list, const Matrix& place, Color color) const = 0;

    Rect Area() const; // of its rectangle, from its pivot

    void CreationStep() override; // makes a rectangle where there is none
    void Fields(FieldList&) override;
};

} // namespace engine
