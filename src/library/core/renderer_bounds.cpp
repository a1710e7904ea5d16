#include "library/core/renderer_bounds.h"

#include "engine/drawing/line_renderer.h"
#include "engine/motion/particles_renderer.h"

namespace library {

static constexpr float SmallestSquaredSize = 0.0001f;

Option<Bounds> EnumerableExts::GetBoundsAdvanced(const Renderer& r) {
    if (!r.Enabled() || dynamic_cast<const ParticlesRenderer*>(&r) || dynamic_cast<const LineRenderer*>(&r))
        return None::_;
    Bounds bounds = r.WorldBounds();
    return bounds.Size().SquaredLength() < SmallestSquaredSize ? None::_ : Option<Bounds>::Some(bounds);
}

Option<Bounds> EnumerableExts::CombinedBounds(const std::vector<Renderer*>& renderers) {
    Option<Bounds> all;
    for (const Renderer* renderer : renderers)
        if (auto one = GetBoundsAdvanced(*renderer)) all = all ? Some::a(all->Joined(*one)) : one;
    return all;
}

} // namespace library
