#pragma once

#include "engine/drawing/camera.h"
#include "engine/objects/component.h"

namespace engine {

class Rectangle;

// The sheet that elements of the interface lie on. Its rectangle covers the whole screen, or all that its camera sees,
// and is measured so that the reference size just fits in: what is laid out for that size looks the same everywhere,
// and on a wider or taller screen the edges move apart. No canvas stands below another.
class Canvas final : public Component {
public:
    Vector2 m_ReferenceSize{1280, 720};
    Ref<Camera> m_Camera; // lies in the world that this camera shows, at the depth of its object; none: over the screen
    int m_Order = 0;      // among those over the screen a higher one lies on top

    // From the screen, in pixels from its lower left, to the space in which the canvas lies, and back.
    Vector3 FromScreen(Vector2 pixels) const;
    Vector2 ToScreen(Vector3 point) const;
    // How many pixels one unit of that space covers.
    float PixelsPerUnit() const;

    // Whether its camera, if it has one, draws on the screen now.
    bool IsOnScreen() const;

    // Makes each take on the size of the screen or of its camera's view, as that is now.
    static void FitAll();
    // Those that the screen shows, the lowest first.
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
