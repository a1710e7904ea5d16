#pragma once

#include "engine/drawing/render_texture.h"
#include "engine/maths/matrix.h"
#include "engine/objects/component.h"

#include <vector>

namespace engine {

// An orthographic camera that looks along z. Cameras render in order of increasing depth.
class Camera final : public Component {
public:
    float m_Size = 5; // half the view's height, in units
    float m_Depth = 0;
    Rect m_Viewport{0, 0, 1, 1};        // the part of the screen it fills
    Color m_Background{0, 0, 0, 0};     // clears the viewport first, unless fully transparent
    Ref<RenderTexture> m_Target;        // if set, renders there instead of to the screen
    Vector2 m_TargetSize;               // pixels; if non-zero, the camera creates its own target
    float m_Aspect = 0;                 // width / height; 0 uses that of the viewport
    uint32_t m_Layers = 0xFFFFFFFF;     // mask of the layers to draw
    float m_Near = -1000, m_Far = 1000; // visible z range, relative to the camera

    float Aspect() const;
    // Converts pixels from the lower left of the screen or target to a world point at the camera's z.
    Vector3 ScreenToWorld(Vector2 pixels) const;
    Vector2 WorldToScreen(Vector3 point) const;
    Vector2 WorldToViewport(Vector3 point) const; // 0 to 1 inside the view
    Vector3 ViewportToWorld(Vector2 point) const;
    // Returns the visible world area; for a rotated camera, its axis-aligned bounding box.
    Rect WorldView() const;
    float PixelsPerUnit() const;
    Rect PixelArea() const;  // the part of the screen or target that it fills
    Matrix FromView() const; // from 0..1 across the view to the world
    // Renders now, even while disabled.
    void Render();

    // Returns the earliest enabled of the enabled cameras tagged "MainCamera".
    static Camera* Main();
    // Returns all enabled cameras in drawing order.
    static std::vector<Ref<Camera>> All();

    void CreationStep() override;
    void EnableStep() override;
    void DisableStep() override;
    void Fields(FieldList&) override;

private:
    Vector2 PixelSize() const; // of the whole screen or target
    std::unique_ptr<RenderTexture> m_OwnTarget;
};

} // namespace engine
