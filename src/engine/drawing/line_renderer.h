#pragma once

#include "engine/drawing/renderer.h"
#include "engine/records/gradient.h"

namespace engine {

// A line through points, with round ends and corners. Its width and colour change along its length.
class LineRenderer final : public Renderer {
public:
    std::vector<Vector3> m_Points;
    bool m_InWorld = false; // the points are in world space, not local space
    float m_StartWidth = 0.1f, m_EndWidth = 0.1f;
    Gradient m_Gradient; // 0 is the first point, 1 the last

    float Depth() const override;
    Bounds WorldBounds() const override;
    void Draw(DrawList& list) const override;
    void Fields(FieldList&) override;

private:
    Matrix Place() const;
};

} // namespace engine
