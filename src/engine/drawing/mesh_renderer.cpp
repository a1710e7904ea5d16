/*
 * Turns a mesh and a material into triangles on a draw list. MeshRenderer looks up the mesh beside
 * it at each call, so a swapped mesh shows at the next draw. DrawMesh takes the vertices
 * separately, for callers that have moved them.
 */
#include "engine/drawing/mesh_renderer.h"

#include "engine/objects/component_class.h"
#include "engine/objects/scene_object.h"

namespace engine {

void DrawMesh(DrawList& list, const Mesh& mesh, const std::vector<Vector3>& vertices, const Material* material,
              Color color, const Matrix& place) {
    static std::vector<DrawPoint> points; // static to reuse its memory
    Vector2 offset = material ? material->m_Offset : Vector2();
    // `vertices` sets the count, whatever the mesh's lists hold: a vertex without a UV gets the
    // offset alone, and one without a colour gets the plain tint.
    points.resize(vertices.size());
    for (size_t i = 0; i < points.size(); i++)
        points[i] = {vertices[i].XY(), i < mesh.m_Uvs.size() ? mesh.m_Uvs[i] + offset : offset};
    // Without a material there is still one layer, with no texture and the default colour.
    for (const Material::Layer& layer : material ? material->Layers() : std::vector<Material::Layer>{{}}) {
        Color tint = layer.color * color;
        for (size_t i = 0; i < points.size(); i++)
            points[i].color = i < mesh.m_Colors.size() ? tint * mesh.m_Colors[i] : tint;
        list.Triangles(layer.texture, points, mesh.m_Triangles, place);
    }
}

static Mesh* MeshBeside(const Renderer& renderer) {
    auto* filter = renderer.Get<MeshFilter>();
    return filter ? filter->m_Mesh.Get() : nullptr;
}

Bounds MeshRenderer::WorldBounds() const {
    const Mesh* mesh = MeshBeside(*this);
    return mesh ? Around(mesh->m_Bounds, Host().ToWorld()) : Around(Bounds{}, Host().ToWorld());
}

void MeshRenderer::Draw(DrawList& list) const {
    if (const Mesh* mesh = MeshBeside(*this))
        DrawMesh(list, *mesh, mesh->m_Vertices, ShownMaterial(), m_Color, Host().ToWorld());
}

COMPONENTS(MeshFilter, MeshRenderer)

} // namespace engine
