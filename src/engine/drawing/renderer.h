#pragma once

#include "engine/drawing/draw_list.h"
#include "engine/drawing/material.h"
#include "engine/objects/component.h"

#include <vector>

namespace engine {

// Base class of components that draw an object. Cameras draw renderers from far to near by their depth.
class Renderer : public Component {
public:
    ~Renderer() override;
    // Returns the world bounding box, used to cull renderers outside a camera's view.
    virtual Bounds WorldBounds() const = 0;
    virtual void Draw(DrawList& list) const = 0;
    // Override to draw for certain cameras only.
    virtual bool ShowsTo(const Camera&) const { return true; }
    // Returns the world z to sort by; smaller is nearer. On a tie, the renderer created later is on top.
    virtual float Depth() const;
    // Returns whether it was in any camera's view in the last frame.
    bool Visible() const { return m_Visible; }

    Color m_Color;

    // The material shared with other renderers; null is plain white. Setting it also replaces the renderer's own copy.
    Material* SharedMaterial() const { return m_Material.Get(); }
    void SetSharedMaterial(Material* material);
    // Returns this renderer's private copy of the material, created on first use and destroyed with the renderer.
    Material& OwnMaterial();
    // Returns the private material if there is one, else the shared one.
    const Material* ShownMaterial() const { return m_OwnMaterial ? m_OwnMaterial.Get() : m_Material.Get(); }
    // Returns its colour multiplied by the material's.
    Color ShownColor() const { return ShownMaterial() ? m_Color * ShownMaterial()->m_Color : m_Color; }

    // Overrides of these two must call the base class.
    void EnableStep() override;
    void DisableStep() override;
    void Fields(FieldList&) override;

    // Returns all enabled renderers on active objects, in no particular order.
    static const std::vector<Ref<Renderer>>& All();
    // Returns the renderers that were disabled while visible since the last call.
    static std::vector<Ref<Renderer>> TakeDisabled();

protected:
    // Returns the world bounding box of an area or box transformed by `place`.
    static Bounds Around(const Rect& area, const Matrix& place);
    static Bounds Around(const Bounds& bounds, const Matrix& place);

private:
    friend class Drawing;
    Ref<Material> m_Material, m_OwnMaterial;
    bool m_Visible = false;
    bool m_ReportedVisible = false; // the visibility last reported to the host's components
    int64_t m_SeenInFrame = 0;
    size_t m_Place = 0; // index in All()
};

} // namespace engine
