/*
 * Builds a sprite's mesh with enough vertices to bend, and bends a private copy of whatever mesh
 * the filter shows, anew in each late frame step.
 */
#include "library/tweens/visuals/arc_modifier.h"

#include "engine/drawing/mesh_renderer.h"
#include "engine/objects/world.h"

namespace library {

FIELDS(SpriteGrid, Component, NonEmpty(m_Sprite), m_Columns, m_Rows)
FIELDS(ArcModifier, Component, m_Center, m_Power)

void SpriteGrid::CreationStep() {
    // Puts the pivot at the local origin: a width of 4 with a pivot of 0.5 spans -2 to 2.
    Vector2 size = m_Sprite->Size(), pivot = m_Sprite->Pivot();
    m_Mesh =
        Mesh::Grid({-size.x * pivot.x, -size.y * pivot.y, size.x, size.y}, std::max(m_Columns, 1), std::max(m_Rows, 1));
    Rect area = m_Sprite->Uv();
    for (Vector2& uv : m_Mesh->m_Uvs) uv = {area.x + uv.x * area.width, area.y + uv.y * area.height};
    Host().GetOrAdd<MeshFilter>().m_Mesh = m_Mesh;
    Host().GetOrAdd<MeshRenderer>().OwnMaterial().m_MainTex = m_Sprite->GetTexture();
}

void SpriteGrid::DestroyStep() { World::DestroyNow(m_Mesh); }

void ArcModifier::PrepareForRendering() {
    auto* filter = Get<MeshFilter>();
    if (!m_Center || !filter || !filter->m_Mesh) return;
    // The filter has a mesh that is not our copy, at first or after a replacement, so that one
    // becomes the new original.
    if (filter->m_Mesh != m_Bent) {
        World::DestroyNow(m_Bent);
        m_Unbent = filter->m_Mesh;
        filter->m_Mesh = m_Bent = m_Unbent->Copy();
    }
    if (!m_Unbent) return;
    // Starts from the original each time, or the bending would add up.
    m_Bent->m_Vertices = m_Unbent->m_Vertices;
    float apex = m_Center->LocalPosition().x;
    for (Vector3& vertex : m_Bent->m_Vertices) vertex.y -= m_Power * (apex - vertex.x) * (apex - vertex.x);
    m_Bent->RecalculateBounds();
}

void ArcModifier::DestroyStep() {
    // Gives the original back, unless the filter has since received another mesh.
    if (auto* filter = Get<MeshFilter>(); filter && m_Bent && filter->m_Mesh == m_Bent) filter->m_Mesh = m_Unbent;
    World::DestroyNow(m_Bent);
}

COMPONENTS(SpriteGrid, ArcModifier)

} // namespace library
