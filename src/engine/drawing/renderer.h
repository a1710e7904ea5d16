#pragma once

#include "engine/maths/shapes.h"
#include "engine/objects/component.h"

namespace engine {

class DrawList;
class Material;

// The look of an object. Cameras draw renderers from far to near by the world z of their objects.
class Renderer : public Component {
public:
    // The box that it fills in the world: what lies outside a camera's view isn't drawn.
    virtual Bounds WorldBounds() const = 0;
    virtual void Draw(DrawList& list) const = 0;
    // Whether any camera saw it in the last frame.
    bool Visible() const { return m_Visible; }

    Color m_Color;
    void Fields(FieldList&) override;

private:
    friend class Camera;
    bool m_Visible = false;
};

} // namespace engine
