/*
 * Draws the collider's outline as a closed loop of lines, and nothing if the object has no
 * collider.
 */
#include "library/tweens/visuals/draw_poly_collider.h"

#include "engine/ground/ground.h"
#include "engine/objects/component_class.h"
#include "engine/objects/scene_object.h"
#include "engine/records/fields.h"

namespace library {

FIELDS(DrawPolyCollider, Component, m_Color)

void DrawPolyCollider::DrawOutlines(Outlines& outlines) const {
    const auto* collider = Host().Get<GroundCollider>();
    if (!collider) return;
    std::vector<Vector2> corners = collider->Outline();
    // The remainder joins the last corner to the first: of four corners, 3 connects to 0.
    for (size_t i = 0; i < corners.size(); i++) outlines.Line(corners[i], corners[(i + 1) % corners.size()], m_Color);
}

COMPONENTS(DrawPolyCollider)

} // namespace library
