/*
 * Turns the points into a flat ribbon mesh. BuildData lets CalcCounts size the buffers, then fills
 * the requested parts and passes the container to the mesh. The curve is sampled before the
 * vertices and the wrapped texture coordinates, which read its points and piece lengths. Points
 * and lengths cover the whole curve, while the mesh buffers cover only the shown pieces, so curve
 * indices are offset by m_SegmentsFrom.
 */
#include "library/core/meshes/line_on_transforms_ex.h"

#include "engine/objects/component_class.h"
#include "engine/records/fields.h"
#include "library/core/meshes/ribbon.h"

#include <numeric>

namespace library {

FIELDS(LineOnTransformsEx, GraphicMeshObjectBase, m_UseInputTransformsList, m_InputTransforms, m_HermitePointsCount,
       m_Tension, m_Bias, m_SegmentsFrom, m_SegmentsTo, m_Width, m_WidthSubdivisions, m_DeformationLimit, m_WrapUvs,
       m_UvLockEnd, m_FlipX, m_FlipY, m_RotateXY, m_UvMul, m_UvOffset, m_UvScale, m_Color, m_UseAlphaGradient,
       m_AlphaCurve)

static constexpr float UvsPerUnit = 0.1f; // a texture that keeps its size is ten units long

void LineOnTransformsEx::SetColor(Color color) {
    m_Color = color;
    BuildData({.colors = true});
}

Refs<SceneObject> LineOnTransformsEx::GetInputTransforms() const {
    return m_UseInputTransformsList ? m_InputTransforms : GraphicMeshObjectBase::GetInputTransforms();
}

void LineOnTransformsEx::Refresh() {
    // Reading the positions also stores them, so a repeated entry in the list finds nothing
    // changed. Stretched coordinates depend on row numbers alone and stay valid when points move;
    // wrapped ones depend on the piece lengths.
    for (AutoRebuildType type : m_AutoRebuilding)
        if (type == AutoRebuildType::InputVertexPositionsUpdate && PrepareInputChangedPositions(false))
            BuildData({.vertices = true, .uvs = m_WrapUvs});
}

// Rebuilds an empty line, because its points may be added one at a time.
void LineOnTransformsEx::ChildrenChangedStep() {
    if (!m_SegmentsCount) FullRebuild();
}

void LineOnTransformsEx::BuildData(Parts parts) {
    // Resized buffers hold old or blank values, so a change of size overrides the request and
    // rebuilds every part.
    if (CalcCounts()) parts = Parts::All();
    if (m_SegmentsCount) {
        if (parts.vertices) {
            BuildResultHermitePositions();
            BuildMeshVertices();
        }
        if (parts.uvs && m_WrapUvs)
            BuildUvsWithWrap();
        else if (parts.uvs)
            BuildUvs0To1();
        if (parts.colors) BuildColors();
        if (parts.triangles) BuildTriangles();
    }
    // Runs for an empty line too, so that the emptied buffers are passed on as well.
    PassFullContainerToMesh();
}

bool LineOnTransformsEx::CalcCounts() {
    size_t segmentsBefore = m_SegmentsCount, verticesBefore = m_Container.Vectors.size();
    // The first and last points add no pieces: with 10 pieces between two points, 5 points give 10
    // * (5 - 3) = 20. Signed arithmetic makes too few points give zero or less instead of a huge
    // count.
    int64_t pieces = m_HermitePointsCount * (static_cast<int64_t>(m_Input.size()) - 3);
    // The upper limit is cut to the curve's end: of 20 pieces, showing 5 to 10000 leaves 20 - 5 =
    // 15. A start beyond the end gives a negative count, which isLine rejects.
    int64_t shown = std::min<int64_t>(m_SegmentsTo, pieces) - m_SegmentsFrom;
    bool isLine =
        m_HermitePointsCount > 0 && m_SegmentsFrom >= 0 && m_WidthSubdivisions >= 0 && pieces > 0 && shown > 0;
    m_SegmentsCount = isLine ? static_cast<size_t>(shown) : 0;
    m_ResultHermitePointsPositions.resize(isLine ? static_cast<size_t>(pieces) + 1 : 0);

    // There is one more row than pieces: 15 pieces with one width subdivision make 16 rows of 3,
    // or 48 vertices. Each piece then has 2 quads of 6 indices, 180 in all.
    size_t vertices = isLine ? RowWidth() * (m_SegmentsCount + 1) : 0;
    m_Container.Vectors.resize(vertices);
    m_Container.Normals.resize(vertices);
    m_Container.Uvs.resize(vertices);
    m_Container.Colors.resize(vertices);
    m_Container.Triangles.resize(isLine ? 6 * (RowWidth() - 1) * m_SegmentsCount : 0);
    // The vertex count alone isn't enough: 3 rows of 4 and 4 rows of 3 both have 12 vertices but
    // need different triangles.
    return m_SegmentsCount != segmentsBefore || vertices != verticesBefore;
}

void LineOnTransformsEx::BuildResultHermitePositions() {
    Ribbon::SampleCurve(m_Input, static_cast<size_t>(m_HermitePointsCount), m_Tension, m_Bias,
                        m_ResultHermitePointsPositions, m_HermiteLineLength);
}

// Builds rows of vertices across the line, narrower in bends.
void LineOnTransformsEx::BuildMeshVertices() {
    auto& curve = m_ResultHermitePointsPositions;
    // Turns the direction of the piece that starts at this point a quarter turn to the left: a
    // piece along (2, 0) gives (0, 1). Reads point + 1, so it must not be called for the last
    // point.
    auto normalAfter = [&curve](size_t point) {
        Vector2 way = curve[point + 1] - curve[point];
        return Vector2{-way.y, way.x}.Normalized();
    };
    size_t from = static_cast<size_t>(m_SegmentsFrom);
    // A range that starts midway takes the normal of the hidden piece before it, so its first row
    // is angled as in the whole curve. At the curve's start the first piece stands in for the
    // missing one.
    Vector2 normal = normalAfter(from ? from - 1 : 0);
    for (size_t row = 0; row <= m_SegmentsCount; row++) {
        Vector2 offset = normal * m_Width;
        // The last row keeps the plain normal of the piece before it, because no piece may follow
        // it on the curve.
        if (row < m_SegmentsCount) {
            Vector2 next = normalAfter(from + row);
            bool bends = normal.SquaredLength() > 0 && next.SquaredLength() > 0;
            // The cosine of the bend scales the width: a 60 degree bend gives 0.5, so an m_Width
            // of 2 yields an offset of 1. A piece of no length has no direction, so the row then
            // follows the other piece without narrowing.
            float straightness = bends ? std::clamp(Dot(normal, next), -1.0f, 1.0f) : 1;
            offset = ((normal + next) * 0.5f).Normalized() * m_Width * std::min(straightness, m_DeformationLimit);
            normal = next;
        }
        Ribbon::SpreadRow(std::span(m_Container.Vectors).subspan(row * RowWidth(), RowWidth()), curve[from + row],
                          offset);
    }
}

void LineOnTransformsEx::BuildUvsWithWrap() {
    float start = m_FlipY ? 1 : 0, end = 1 - start, perUnit = m_UvScale.x * UvsPerUnit * (m_FlipX ? -1 : 1);
    auto lengths = m_HermiteLineLength.begin();
    // Counts the length of the hidden pieces before the range, so that the texture stays in place
    // along the curve when m_SegmentsFrom changes.
    float u = m_UvOffset.x + start + perUnit * std::accumulate(lengths, lengths + m_SegmentsFrom, 0.0f);
    // Subtracts the length of the whole curve, hidden pieces included. At a scale of 1, a curve of
    // length 30 then runs from -3 to 0 instead of 0 to 3, before offsets, so its far end stays
    // fixed as the length changes.
    if (m_UvLockEnd) u -= perUnit * std::accumulate(lengths, m_HermiteLineLength.end(), 0.0f);
    for (size_t row = 0; row <= m_SegmentsCount; row++) {
        for (size_t k = 0; k < RowWidth(); k++)
            PutUv(row * RowWidth() + k,
                  {u, Lerp(start, end, Ribbon::Across(k, RowWidth())) * m_UvScale.y + m_UvOffset.y});
        // The last row may read the entry for the curve's final point, which exists and is 0.
        u += perUnit * lengths[m_SegmentsFrom + static_cast<std::ptrdiff_t>(row)];
    }
}

void LineOnTransformsEx::BuildUvs0To1() {
    float start = m_FlipY ? 1 : 0, end = 1 - start;
    // Divides by the pieces of the whole curve, so showing fewer pieces cuts the texture off
    // instead of squeezing it. With 20 pieces and m_UvMul = 2 each row adds 0.1, and 15 shown
    // pieces end at 1.5.
    float perRow = m_UvMul / static_cast<float>(m_ResultHermitePointsPositions.size() - 1) * (m_FlipX ? -1 : 1);
    for (size_t i = 0; i < m_Container.Uvs.size(); i++)
        PutUv(i, {static_cast<float>(i / RowWidth()) * perRow,
                  Lerp(start, end, Ribbon::Across(i % RowWidth(), RowWidth()))});
}

// The indices depend only on the row count and width, so moved points or new colours leave them
// valid.
void LineOnTransformsEx::BuildTriangles() { m_Container.Triangles = Ribbon::Triangles(m_SegmentsCount, RowWidth()); }

void LineOnTransformsEx::BuildColors() {
    auto& colors = m_Container.Colors;
    for (size_t i = 0; i < colors.size(); i++) {
        // Runs over vertices, not rows, so the value also rises slightly across each row. A line
        // has at least two rows of two vertices, so the divisor isn't zero.
        float part = static_cast<float>(i) / static_cast<float>(colors.size() - 1);
        colors[i] = m_UseAlphaGradient ? m_Color.WithAlpha(Clamp01(m_AlphaCurve.Evaluate(part))) : m_Color;
    }
}

COMPONENTS(LineOnTransformsEx)

} // namespace library
