#include "engine/drawing/renderer.h"

#include "engine/data/fields.h"
#include "engine/objects/scene_object.h"

namespace engine {

FIELDS(Renderer, Component, m_Color)

static std::vector<Ref<Renderer>> g_Renderers, g_SwitchedOff;

const std::vector<Ref<Renderer>>& Renderer::All() { return g_Renderers; }
std::vector<Ref<Renderer>> Renderer::TakeSwitchedOff() { return std::exchange(g_SwitchedOff, {}); }

float Renderer::Depth() const { return Host().ToWorld().origin.z; }

Bounds Renderer::Around(const Rect& area, const Matrix& place) {
    Vector3 x = place.x * (area.width / 2), y = place.y * (area.height / 2);
    return {place.Point(area.Center()),
            {std::abs(x.x) + std::abs(y.x), std::abs(x.y) + std::abs(y.y), std::abs(x.z) + std::abs(y.z)}};
}

void Renderer::EnableStep() { g_Renderers.push_back(this); }

void Renderer::DisableStep() {
    m_Visible = false;
    g_SwitchedOff.push_back(this);
    std::erase(g_Renderers, Ref<Renderer>(this));
}

} // namespace engine
