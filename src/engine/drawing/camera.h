#pragma once

#include "engine/drawing/texture.h"
#include "engine/maths/shapes.h"
#include "engine/objects/component.h"

namespace engine {

// Shows the world without perspective, looking along z. Cameras draw one after another, those of smaller depth first.
class Camera final : public Component {
public:
    float m_Size = 5;           // half the height of what it sees, in units
    float m_Depth = 0;
    Rect m_Viewport{0, 0, 1, 1}; // the part of the screen it fills
    Color m_Background{0, 0, 0, 0}; // clears its part of the screen first, unless wholly transparent
    Ref<RenderTexture> m_Target; // draws there instead of on the screen
    float m_Aspect = 0;          // width by height; that of the screen or target while 0
    uint32_t m_Layers = 0xFFFFFFFF; // draws only objects on these

    float Aspect() const;
    // Pixels from the lower left of the screen; z is the camera's own.
    Vector3 ScreenToWorld(Vector2 pixels) const;
    Vector2 WorldToScreen(Vector3 point) const;
    Vector2 WorldToViewport(Vector3 point) const; // 0 to 1 inside the view
    Rect WorldView() const;
    // At once, also while disabled.
    void Render();

    // The enabled camera with the tag "MainCamera" that is found first.
    static Camera* Main();
    void Fields(FieldList&) override;
};

} // namespace engine
