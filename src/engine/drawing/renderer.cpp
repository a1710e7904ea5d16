/*
 * Keeps the list of enabled renderers and the materials of each. EnableStep and DisableStep must
 * alternate, since m_Place is a valid index only between them. Both change the list that All
 * returns by reference, so a loop over it must not enable or disable renderers.
 */
#include "engine/drawing/renderer.h"

#include "engine/objects/scene_object.h"
#include "engine/records/fields.h"

namespace engine {

FIELDS(Renderer, Component, m_Color, m_Material)

static std::vector<Ref<Renderer>> g_Renderers, g_Disabled;

const std::vector<Ref<Renderer>>& Renderer::All() { return g_Renderers; }
std::vector<Ref<Renderer>> Renderer::TakeDisabled() { return std::exchange(g_Disabled, {}); }

Renderer::~Renderer() { delete m_OwnMaterial.Get(); }

void Renderer::SetSharedMaterial(Material* material) {
    // References that OwnMaterial returned earlier are invalid from here on.
    delete m_OwnMaterial.Get();
    m_Material = material;
}

Material& Renderer::OwnMaterial() {
    // The copy is made at the first call, so later changes to the shared material don't reach it.
    if (!m_OwnMaterial) m_OwnMaterial = m_Material ? m_Material->Copy() : new Material;
    return *m_OwnMaterial;
}

float Renderer::Depth() const { return Host().ToWorld().origin.z; }

Bounds Renderer::Around(const Rect& area, const Matrix& place) {
    return Around(Bounds{area.Center(), {area.width / 2, area.height / 2}}, place);
}

Bounds Renderer::Around(const Bounds& bounds, const Matrix& place) {
    // These are the box's half edges in world space; their absolute parts add up on each axis.
    // Half sizes 2 and 1 turned by 45 degrees reach 1.41 + 0.71 = 2.12 in both x and y.
    Vector3 x = place.x * bounds.extents.x, y = place.y * bounds.extents.y, z = place.z * bounds.extents.z;
    auto reach = [](float a, float b, float c) { return std::abs(a) + std::abs(b) + std::abs(c); };
    return {place.Point(bounds.center), {reach(x.x, y.x, z.x), reach(x.y, y.y, z.y), reach(x.z, y.z, z.z)}};
}

void Renderer::EnableStep() {
    m_Place = g_Renderers.size();
    g_Renderers.push_back(this);
}

// Removes it by swapping with the last renderer, in constant time: whole floors are activated and deactivated at once.
void Renderer::DisableStep() {
    if (m_ReportedVisible) g_Disabled.push_back(this);
    m_Visible = false;
    // If this renderer is itself the last, this line and the next change nothing, and the pop
    // removes it.
    g_Renderers.back()->m_Place = m_Place;
    g_Renderers[m_Place] = g_Renderers.back();
    g_Renderers.pop_back();
}

} // namespace engine
