/*
 * Samples a curve through the followed objects and lays a textured strip of triangles along it.
 * `Construct` sets up the material, mesh and array sizes, then fills vertices, colours, texture
 * coordinates and triangles. Later frames refill only what moving objects change, and rely on the
 * sizes and piece count from the last `Construct`.
 */
#include "library/tweens/visuals/advanced_line_on_transforms.h"

#include "engine/drawing/mesh_renderer.h"
#include "engine/objects/world.h"
#include "library/core/meshes/ribbon.h"

#include <numeric>

namespace library {

FIELDS(AdvancedLineOnTransforms, CurveOnTransforms, m_InitialMaterial, m_Sprite, m_FlipX, m_FlipY, m_UvByLength,
       m_Color1, m_WidthSubdivisions, m_Width, m_WidthChange, m_Displacement, m_WidthMul, m_SegmentsFrom, m_SegmentsTo)

void AdvancedLineOnTransforms::Construct() {
    DestroyMesh();
    DestroyMaterial();
    PrepareMaterial();
    CreateMeshMaterialRenderer();
    // Needs the mesh from the step before, and decides `m_Count`, on which the builders below
    // depend.
    ReserveArrays();
    if (!m_Count) return;
    BuildVertices();
    BuildColors();
    // Must follow `BuildVertices`, which fills the points and lengths that this reads.
    BuildUvs();
    m_Mesh->m_Triangles = Ribbon::Triangles(m_Count, RowWidth());
}

void AdvancedLineOnTransforms::LateFrameStep() {
    if (!m_Count) return;
    BuildVertices();
    // Equal shares do not depend on where the objects are, so they stay valid between frames.
    if (m_UvByLength) BuildUvs();
    StayAtOrigin();
}

void AdvancedLineOnTransforms::SetColor(Color color) {
    m_Color1 = color;
    if (m_Mesh) BuildColors();
}

void AdvancedLineOnTransforms::DestroyMesh() { World::DestroyNow(m_Mesh); }

void AdvancedLineOnTransforms::DestroyMaterial() {
    if (auto* renderer = Get<MeshRenderer>()) renderer->SetSharedMaterial(nullptr);
    // Only lets go of the material, which may be the shared `m_InitialMaterial`.
    m_Material = nullptr;
}

void AdvancedLineOnTransforms::PrepareMaterial() {
    m_Material = m_InitialMaterial ? m_InitialMaterial.Get() : &Host().GetOrAdd<MeshRenderer>().OwnMaterial();
    if (m_Sprite) m_Material->m_MainTex = m_Sprite->GetTexture();
}

void AdvancedLineOnTransforms::CreateMeshMaterialRenderer() {
    if (!m_Mesh) m_Mesh = new Mesh;
    Host().GetOrAdd<MeshFilter>().m_Mesh = m_Mesh;
    auto& renderer = Host().GetOrAdd<MeshRenderer>();
    if (renderer.ShownMaterial() != m_Material.Get()) renderer.SetSharedMaterial(m_Material.Get());
}

// Each run of four neighbouring objects gives `m_HermitePointsCount` pieces. Six objects with 10
// points make 30 pieces; showing 5 to 20 leaves 15, which need 16 rows of vertices.
void AdvancedLineOnTransforms::ReserveArrays() {
    // Signed, so that fewer than three objects give a negative number instead of a huge one.
    int64_t pieces = m_HermitePointsCount * (static_cast<int64_t>(m_Transforms.size()) - 3);
    int64_t shown = std::min<int64_t>(m_SegmentsTo, pieces) - m_SegmentsFrom;
    bool isRibbon = m_HermitePointsCount > 0 && m_SegmentsFrom >= 0 && m_WidthSubdivisions >= 0 && shown > 0;
    m_Count = isRibbon ? static_cast<size_t>(shown) : 0;
    m_Mesh->m_Vertices.resize(isRibbon ? RowWidth() * (m_Count + 1) : 0);
    m_Mesh->m_Uvs.resize(m_Mesh->m_Vertices.size());
}

void AdvancedLineOnTransforms::BuildColors() { m_Mesh->m_Colors.assign(m_Mesh->m_Vertices.size(), m_Color1); }

// The curve's last point has no direction of its own, and repeats the row before it.
void AdvancedLineOnTransforms::BuildVertices() {
    ReadInput();
    Ribbon::SampleCurve(m_Input, static_cast<size_t>(m_HermitePointsCount), m_Tension, m_Bias, m_Result, m_Length);
    size_t pieces = m_Result.size() - 1;
    for (size_t row = 0; row <= m_Count; row++) {
        size_t point = static_cast<size_t>(m_SegmentsFrom) + row, piece = std::min(point, pieces - 1);
        // A quarter turn counterclockwise: a way of (1, 0) has its left at (0, 1).
        Vector2 way = m_Result.at(piece + 1) - m_Result[piece], left = Vector2{-way.y, way.x}.Normalized() * m_WidthMul;
        // Measured along the whole curve, so hiding pieces does not change the width of the
        // others. With a width of 1 and a change of 2, piece 15 of 30 gets 2.
        float width = m_Width + m_WidthChange * static_cast<float>(piece) / static_cast<float>(pieces);
        Ribbon::SpreadRow(std::span(m_Mesh->m_Vertices).subspan(row * RowWidth(), RowWidth()),
                          m_Result.at(point) + left * m_Displacement, left * width);
    }
    m_Mesh->RecalculateBounds();
}

void AdvancedLineOnTransforms::BuildUvs() {
    Rect area = m_Sprite ? m_Sprite->Uv() : Rect{0, 0, 1, 1};
    Vector2 min = area.Min(), max = area.Max();
    // With its ends swapped, the interpolation below runs backwards and mirrors the picture.
    if (m_FlipX) std::swap(min.x, max.x);
    if (m_FlipY) std::swap(min.y, max.y);
    float total = std::accumulate(m_Length.begin(), m_Length.end(), 0.0f);
    auto shareOf = [&](size_t piece) {
        // Pieces of length 1 and 3 get 0.25 and 0.75 of the picture by length, otherwise 0.5 each.
        // If all points coincide there is no length to divide by, and the shares are equal.
        return m_UvByLength && total > 0 ? m_Length[piece] / total : 1 / static_cast<float>(m_Result.size() - 1);
    };
    auto from = static_cast<size_t>(m_SegmentsFrom);
    float along = 0;
    // Hidden pieces still use up their share, so the picture does not slide when `m_SegmentsFrom`
    // changes.
    for (size_t piece = 0; piece < from; piece++) along += shareOf(piece);
    for (size_t row = 0; row <= m_Count; along += shareOf(from + row++))
        for (size_t k = 0; k < RowWidth(); k++)
            m_Mesh->m_Uvs[row * RowWidth() + k] = {Lerp(min.x, max.x, along),
                                                   Lerp(min.y, max.y, Ribbon::Across(k, RowWidth()))};
}

// Keeps its local depth, by which the ribbon is sorted.
void AdvancedLineOnTransforms::StayAtOrigin() const {
    SceneObject& host = Host();
    Vector3 above = host.Parent() ? host.Parent()->Scale() : Vector3::One();
    // A scale of zero has no inverse.
    if (above.x == 0 || above.y == 0) return;
    float depth = host.LocalPosition().z;
    host.SetRotation({});
    // Cancels the parent's scale: under a parent scaled by 2, the local scale becomes 0.5.
    host.SetLocalScale({1 / above.x, 1 / above.y, 1});
    host.SetPosition({});
    // Moving to the world's origin also changed the local depth, so the one saved above is put
    // back.
    host.SetLocalPosition({host.LocalPosition().XY(), depth});
}

COMPONENTS(AdvancedLineOnTransforms)

} // namespace library
