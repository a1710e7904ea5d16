#pragma once

#include "engine/drawing/camera.h"
#include "engine/objects/component.h"

namespace engine {

class Rectangle;

// The root of a tree of interface elements. Its rectangle covers the whole screen, or its camera's view, and is scaled
// so that the reference size just fits: a layout for that size looks the same everywhere, and on a wider or taller
// screen the edges move apart. Canvases can't be nested.
class Canvas final : public Component {
public:
    Vector2 m_ReferenceSize{1280, 720};
    // If set, the canvas lies in this camera's view at its object's depth. If null, it is a screen overlay.
    Ref<Camera> m_Camera;
    int m_Order = 0; // among screen overlays, higher is on top

    // Convert between screen pixels, from the lower left, and the space that the canvas lies in.
    Vector3 FromScreen(Vector2 pixels) const;
    Vector2 ToScreen(Vector3 point) const;
    // Returns the pixels per unit of that space.
    float PixelsPerUnit() const;

    // Returns whether its camera, if any, currently renders to the screen.
    bool IsOnScreen() const;

    // Resizes every canvas to the current screen or camera view.
    static void FitAll();
    // Returns the canvases on the screen, from bottom to top.
    static std::vector<Canvas*> Shown();
    static Canvas* Above(const SceneObject& object);

    void CreationStep() override;
    void EnableStep() override;
    void DisableStep() override;
    void Fields(FieldList&) override;

private:
    Rect View() const;
    void Fit();
};

} // namespace engine
