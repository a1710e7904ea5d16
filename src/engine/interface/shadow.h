#pragma once

#include "engine/maths/shapes.h"
#include "engine/objects/component.h"

namespace engine {

// Draws its object's graphic a second time underneath, in this colour.
class Shadow final : public Component {
public:
    Color m_Color{0.29f, 0.2f, 0.28f, 0.35f};
    Vector2 m_Offset{0, -4}; // in units of the element

    void Fields(FieldList&) override;
};

} // namespace engine
