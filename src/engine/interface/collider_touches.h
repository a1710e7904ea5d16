#pragma once

#include "engine/maths/vectors.h"
#include "engine/objects/component.h"

namespace engine {

// Stands beside a camera, so that fingers reach the ground colliders which that shows: the components on their objects
// are told of them as those of elements are (see pointer.h). Elements of the interface always lie before them, and the
// world is told of these fingers, too.
class ColliderTouches final : public Component {
public:
    uint32_t m_Layers = 0xFFFFFFFF; // asks only colliders on these

    // Whose collider a finger at this point of the screen means; null when it means none.
    static SceneObject* ObjectAt(Vector2 pixels);

    void EnableStep() override;
    void DisableStep() override;
    void Fields(FieldList&) override;
};

} // namespace engine
