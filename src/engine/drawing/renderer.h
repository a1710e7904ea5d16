#pragma once

#include "engine/drawing/draw_list.h"
#include "engine/objects/component.h"

#include <vector>

namespace engine {

// The look of an object. Cameras draw renderers from far to near by their depth.
class Renderer : public Component {
public:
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

    // A class that overrides these two calls them as well.
    void EnableStep() override;
    void DisableStep() override;
    void Fields(FieldList&) override;

    // All that are enabled on active objects, and those that were switched off since the last frame.
    static const std::vector<Ref<Renderer>>& All();
    static std::vector<Ref<Renderer>> TakeSwitchedOff();

protected:
    // The box around an area that stands in the world like this.
    static Bounds Around(const Rect& area, const Matrix& place);

private:
    friend class Drawing;
    bool m_Visible = false;
    bool m_ToldVisible = false; // what the components beside it were told last
    int64_t m_SeenInFrame = 0;
};

} // namespace engine
