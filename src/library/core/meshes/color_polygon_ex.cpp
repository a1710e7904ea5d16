#include "library/core/meshes/color_polygon_ex.h"

#include "engine/drawing/material.h"
#include "engine/drawing/mesh_renderer.h"
#include "engine/objects/component_class.h"
#include "engine/objects/scene_object.h"
#include "engine/records/fields.h"
#include "library/core/geometry/polygon_triangulator.h"
#include "library/core/geometry/vectors.h"

namespace library {

FIELDS(ColorPolygonEx, GraphicMeshObjectBase, m_Color, m_CCW, m_Width, m_UseGradient, m_ColorTo, m_From, m_To,
       m_GemerateUvs, m_UvType, m_UvOffset, m_UvScale, m_UseSpriteImitation, m_Sprite)

// Limits the border at a sharp corner to 20 times its width.
static constexpr float SharpestCorner = 0.05f;

void ColorPolygonEx::SetColors(Color c0, Color c1) {
    m_Color = c0;
    m_ColorTo = c1;
    BuildData({.colors = true});
}

void ColorPolygonEx::Refresh() {
    for (AutoRebuildType type : m_AutoRebuilding) {
        if (type == AutoRebuildType::ColorUpdate && m_BuiltColors != std::pair(m_Color, m_ColorTo))
            BuildData({.colors = true});
        if (type == AutoRebuildType::InputVertexPositionsUpdate && PrepareInputChangedPositions(false))
            BuildData({.vertices = true});
    }
}

// Builds three rings of vertices: the outline, a copy of it as the border's inner edge, and the border's outer edge.
void ColorPolygonEx::BuildData(Parts parts) {
    if (parts.count) {
        size_t count = m_Input.size() < 3 ? 0 : m_Input.size() * 3;
        m_Container.Vectors.resize(count);
        m_Container.Colors.resize(count);
        m_Container.Uvs.resize(count);
    }
    if (parts.vertices) BuildVertices();
    if (parts.uvs) BuildUvs();
    if (parts.colors) BuildColors();
    if (parts.triangles) BuildTriangles();
    PassFullContainerToMesh();
}

void ColorPolygonEx::BuildVertices() {
    size_t n = m_Container.Vectors.size() / 3;
    for (size_t i = 0; i < n; i++) {
        m_Container.Vectors[i] = m_Container.Vectors[n + i] = m_Input[i];
        m_Container.Vectors[2 * n + i] = m_Input[i] + BorderAt(i);
    }
}

// Returns the offset from a corner to the border's outer edge that makes the border equally wide along both sides.
Vector3 ColorPolygonEx::BorderAt(size_t i) const {
    size_t n = m_Input.size();
    Vector3 next = (m_Input[(i + 1) % n] - m_Input[i]).Normalized();
    Vector3 previous = (m_Input[(i + n - 1) % n] - m_Input[i]).Normalized();
    Vector3 middle = ((next + previous) * 0.5f).Normalized();
    if (middle.SquaredLength() == 0) // on a straight side
        return (m_CCW ? Vector3(next.y, -next.x) : Vector3(-next.y, next.x)) * m_Width;
    bool turnsIn = next.x * previous.y - previous.x * next.y < 0;
    float sharpness = std::sqrt(std::max(0.0f, (1 - Dot(next.XY(), previous.XY())) * 0.5f));
    return middle * ((turnsIn != m_CCW ? -1.0f : 1.0f) * m_Width / std::max(sharpness, SharpestCorner));
}

void ColorPolygonEx::BuildUvs() {
    auto flat = [this](Vector3 v) {
        return m_UvType == ColorPolygonGenUvType::XY   ? v.XY()
               : m_UvType == ColorPolygonGenUvType::XZ ? Vector2{v.x, v.z}
                                                       : Vector2{v.y, v.z};
    };
    for (size_t i = 0; i < m_Container.Uvs.size(); i++)
        m_Container.Uvs[i] =
            m_GemerateUvs ? Vectors::MulVector(flat(m_Container.Vectors[i]), m_UvScale) + m_UvOffset : Vector2();
    if (!m_UseSpriteImitation || !m_Sprite) return;
    std::ranges::fill(m_Container.Uvs, m_Sprite->Uv().Center());
    m_MeshRenderer->OwnMaterial().m_MainTex = m_Sprite->GetTexture();
}

void ColorPolygonEx::BuildColors() {
    auto onThis = [this](const Ref<SceneObject>& end) {
        return end ? Host().LocalPoint(end->Position()).XY() : Vector2();
    };
    m_BuiltColors = {m_Color, m_ColorTo};
    m_FromVector = onThis(m_From);
    m_ToVector = onThis(m_To);
    size_t n = m_Container.Colors.size() / 3;
    for (size_t i = 0; i < n; i++) {
        Color32 color = GetColor(m_Input[i]);
        m_Container.Colors[i] = m_Container.Colors[n + i] = m_Container.Colors[2 * n + i] = color;
        m_Container.Colors[2 * n + i].a = 0;
    }
}

Color32 ColorPolygonEx::GetColor(Vector3 position) const {
    if (!m_UseGradient || !m_From || !m_To) return m_Color;
    bool hasLength = m_FromVector.x != m_ToVector.x || m_FromVector.y != m_ToVector.y;
    return Lerp(m_Color, m_ColorTo, hasLength ? InverseLerp(position.XY(), m_FromVector, m_ToVector) : 0);
}

void ColorPolygonEx::BuildTriangles() {
    int n = static_cast<int>(m_Container.Vectors.size() / 3);
    m_Container.Triangles = n ? PolygonTriangulator2D(m_Input).TriangulateCopy() : std::vector<int>();
    for (int i = 0; i < n; i++) {
        int j = (i + 1) % n;
        for (int index : {2 * n + i, n + i, n + j, 2 * n + i, n + j, 2 * n + j}) m_Container.Triangles.push_back(index);
    }
}

COMPONENTS(ColorPolygonEx)

} // namespace library
