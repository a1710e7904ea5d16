#pragma once

#include "engine/drawing/texture.h"
#include "engine/maths/matrix.h"
#include "engine/objects/component.h"

#include <vector>

namespace engine {

// Shows the world without perspective, looking along z. Cameras draw one after another, those of smaller depth first.
class Camera final : public Component {
public:
    float m_Size = 5; // half the height of what it sees, in units
    float m_Depth = 0;
    Rect m_Viewport{0, 0, 1, 1};        // the part of the screen it fills
    Color m_Background{0, 0, 0, 0};     // clears its part of the screen first, unless wholly transparent
    Ref<RenderTexture> m_Target;        // draws there instead of on the screen
    Vector2 m_TargetSize;               // unless zero, it makes itself a target of so many pixels
    float m_Aspect = 0;                 // width by height; that of its part of the screen or target while 0
    uint32_t m_Layers = 0xFFFFFFFF;     // draws only objects on these
    float m_Near = -1000, m_Far = 1000; // how far along z from itself it sees

    float Aspect() const;
    // Pixels count from the lower left of the screen, or of its target. z is the camera's own.
    Vector3 ScreenToWorld(Vector2 pixels) const;
    Vector2 WorldToScreen(Vector3 point) const;
    Vector2 WorldToViewport(Vector3 point) const; // 0 to 1 inside the view
    Vector3 ViewportToWorld(Vector2 point) const;
    // The part of the world it sees; when it is turned, the smallest upright box around that.
    Rect WorldView() const;
    float PixelsPerUnit() const;
    Rect PixelArea() const;  // the part of the screen or target that it fills
    Matrix FromView() const; // from 0..1 across the view to the world
    // At once, also while disabled.
    void Render();

    // The enabled camera with the tag "MainCamera" that was enabled first.
    static Camera* Main();
    // All enabled ones, in the order of drawing.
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
