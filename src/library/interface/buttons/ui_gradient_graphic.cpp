/*
 * Draws the gradient as a stack of flat-sided bands whose corner colours come from the weighted
 * height.
 */
#include "library/interface/buttons/ui_gradient_graphic.h"

#include "engine/drawing/draw_list.h"
#include "engine/objects/component_class.h"

namespace library {

FIELDS(UIGradientGraphic, Graphic, bottomColor, steps, topWeight)

float UIGradientGraphic::ApplyWeight(float t) const {
    // Falls from 1 at a weight of 0.5 to 0 at either end. The 0.01 below keeps the exponent at 100
    // or less and avoids a division by zero.
    float evenness = Clamp01(2 * std::min(topWeight, 1 - topWeight));
    float exponent = 1 / Lerp(0.01f, 1.0f, evenness);
    // A weight of 0.25 gives an exponent of about 1.98, so halfway up the top colour's share is
    // about 0.25; a weight of 0.75 mirrors this to about 0.75.
    return topWeight < 0.5f ? std::pow(t, exponent) : 1 - std::pow(1 - t, exponent);
}

void UIGradientGraphic::Draw(DrawList& list, const Matrix& place, Color color) const {
    Rect area = Area();
    auto corner = [&](float x, int32_t edge) {
        float t = static_cast<float>(edge) / static_cast<float>(steps);
        return DrawPoint{
            {x, area.y + area.height * t}, {}, Lerp(bottomColor, m_Color, Clamp01(ApplyWeight(t))) * color};
    };
    static constexpr int32_t Corners[] = {0, 1, 2, 2, 3, 0};
    float left = area.x, right = area.Max().x;
    // Nothing is drawn if `steps` is zero or negative.
    for (int32_t band = 0; band < steps; band++) {
        const DrawPoint points[] = {corner(left, band), corner(right, band), corner(right, band + 1),
                                    corner(left, band + 1)};
        list.Triangles(nullptr, points, Corners, place);
    }
}

COMPONENTS(UIGradientGraphic)

} // namespace library
