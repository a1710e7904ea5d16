#pragma once

#include "engine/drawing/draw_list.h"
#include "engine/drawing/material.h"
#include "engine/objects/component.h"

#include <vector>

namespace engine {

// The look of an object. Cameras draw renderers from far to near by their depth.
class Renderer : public Component {
public:
    ~Renderer() override;
    // The box that it fills in the world: what lies outside a camera's view isn't drawn.
    virtual Bounds WorldBounds() const = 0;
    virtual void Draw(DrawList& list) const = 0;
    // For what belongs to certain cameras alone.
    virtual bool ShowsTo(const Camera&) const { return true; }
    // The world z by which it is sorted; smaller is nearer. Of equal ones, the one made later lies on top.
    virtual float Depth() const;
    // Whether any camera saw it in the last frame.
    bool Visible() const { return m_Visible; }

    Color m_Color;

    // The material that it shares with others; none is plain white. A new one also takes the place of an own one.
    Material* SharedMaterial() const { return m_Material.Get(); }
    void SetSharedMaterial(Material* material);
    // A copy that belongs to this renderer alone, made when it is first asked for, and ended with it.
    Material& OwnMaterial();
    // What it is drawn with: the own one, or else the shared one.
    const Material* ShownMaterial() const { return m_OwnMaterial ? m_OwnMaterial.Get() : m_Material.Get(); }
    // Its colour, multiplied by that of the material.
    Color ShownColor() const { return ShownMaterial() ? m_Color * ShownMaterial()->m_Color : m_Color; }

    // A class that overrides these two calls them as well.
    void EnableStep() override;
    void DisableStep() override;
    void Fields(FieldList&) override;

    // All that are enabled on active objects, in no order.
    static const std::vector<Ref<Renderer>>& All();
    // Those that were visible and have been switched off since the last call.
    static std::vector<Ref<Renderer>> TakeSwitchedOff();

protected:
    // The box around an area or a box that stands in the world like this.
    static Bounds Around(const Rect& area, const Matrix& place);
    static Bounds Around(const Bounds& bounds, const Matrix& place);

private:
    friend class Drawing;
    Ref<Material> m_Material, m_OwnMaterial;
    bool m_Visible = false;
    bool m_ToldVisible = false; // what the components beside it were told last
    int64_t m_SeenInFrame = 0;
    size_t m_Place = 0; // among all
};

} // namespace engine
