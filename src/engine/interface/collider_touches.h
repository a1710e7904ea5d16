#pragma once

#include "engine/maths/vectors.h"
#include "engine/objects/component.h"

namespace engine {

// Add to a camera's object to send pointer events (see pointer.h) to the objects of the ground colliders in its view.
// Interface elements always take precedence, and the world still receives these touches too.
class ColliderTouches final : public Component {
public:
    uint32_t m_Layers = 0xFFFFFFFF; // mask of the layers to test

    // Returns the object whose collider is at this screen point, or null.
    static SceneObject* ObjectAt(Vector2 pixels);

    void EnableStep() override;
    void DisableStep() override;
    void Fields(FieldList&) override;
};

} // namespace engine
