#include "game/screens/map/meshes/map_combiners.h"

#include "engine/objects/component_class.h"
#include "engine/objects/world.h"
#include "game/screens/map/map.h"
#include "library/core/log.h"

namespace game {

FIELDS(MapCombinerBase, AdvancedSceneBehaviour, m_Transforms)
FIELDS(MapCombiner, MapCombinerBase, m_UvInclude, m_ColorInclude)
FIELDS(MapSpriteCombiner, MapCombinerBase, m_Material)

// Lists the active components below each root in turn, sorted by depth within a root.
template <class T, class Order>
static std::vector<T*> Collect(const Refs<SceneObject>& roots, Order order) {
    std::vector<T*> all;
    for (Ref<SceneObject> root : roots) {
        if (!root) continue;
        std::vector<T*> below = root->All<T>(In::ActiveBelow);
        std::ranges::stable_sort(below, order, [](T* component) { return component->Host().Position().z; });
        all.insert(all.end(), below.begin(), below.end());
    }
    return all;
}

template <class T>
static void AppendAll(std::vector<T>& to, const std::vector<T>& items) {
    to.insert(to.end(), items.begin(), items.end());
}

void MapCombinerBase::DestroyStep() { World::DestroyNow(m_Mesh); }

Mesh& MapCombinerBase::Merged() {
    if (!m_Mesh) m_Mesh = new Mesh;
    return *m_Mesh;
}

void MapCombinerBase::Append(const SceneObject& source, const std::vector<Vector3>& vertices,
                             const std::vector<int32_t>& triangles) {
    Mesh& mesh = Merged();
    for (int32_t corner : triangles) mesh.m_Triangles.push_back(corner + static_cast<int32_t>(mesh.m_Vertices.size()));
    Matrix toCombiner = Host().ToLocal() * source.ToWorld();
    for (Vector3 vertex : vertices) mesh.m_Vertices.push_back(toCombiner.Point(vertex));
}

void MapCombinerBase::Finish(const std::string& meshName, Material* material) {
    if (m_Mesh && !m_Mesh->m_Vertices.empty() && !m_Renderer) {
        m_Mesh->SetName(meshName);
        m_Mesh->RecalculateBounds();
        SceneObject& merged = World::Create("MapMerge", &Host());
        merged.Add<MeshFilter>().m_Mesh = m_Mesh;
        m_Renderer = &merged.Add<MeshRenderer>();
        m_Renderer->SetSharedMaterial(material);
    }
    for (Ref<SceneObject> root : std::exchange(m_Transforms, {}))
        if (root.Get() != &Host()) World::DestroyNow(root);
}

void MapCombiner::Merge() {
    Material* material = nullptr;
    for (MeshFilter* filter : Collect<MeshFilter>(m_Transforms, std::less())) {
        auto* renderer = filter->Get<MeshRenderer>();
        if (!renderer || !filter->m_Mesh) continue;
        const Mesh& mesh = *filter->m_Mesh;
        Append(filter->Host(), mesh.m_Vertices, mesh.m_Triangles);
        if (m_UvInclude) AppendAll(Merged().m_Uvs, mesh.m_Uvs);
        if (m_ColorInclude) AppendAll(Merged().m_Colors, mesh.m_Colors);
        material = renderer->SharedMaterial();
    }
    Finish("Vertex combiner " + Host().Name(), material);
}

void MapSpriteCombiner::Merge() {
    for (Ref<SpriteRenderer> renderer : Collect<SpriteRenderer>(m_Transforms, std::greater())) {
        if (renderer->m_Sprite)
            AppendSprite(*renderer);
        else
            Log::Debug("Sprite is null " + renderer->Host().Name());
        World::DestroyNow(renderer);
    }
    Finish("Sprite combiner " + (Host().Parent() ? Host().Parent()->Name() : ""), m_MaterialResult.Get());
    m_Shapes.clear();
}

void MapSpriteCombiner::AppendSprite(const SpriteRenderer& renderer) {
    const Sprite& sprite = *renderer.m_Sprite;
    m_MaterialResult = &Map::Instance->GetMaterial(*m_Material);
    m_MaterialResult->m_MainTex = sprite.GetTexture();
    auto [cached, isNew] = m_Shapes.try_emplace(&sprite);
    if (isNew) cached->second = sprite.GetShape();
    const Sprite::Shape& shape = cached->second;
    std::vector<Vector3> vertices;
    for (Vector2 vertex : shape.vertices)
        vertices.emplace_back(renderer.m_FlipX ? -vertex.x : vertex.x, vertex.y, 0.0f);
    Append(renderer.Host(), vertices, shape.triangles);
    AppendAll(Merged().m_Uvs, shape.uvs);
    Merged().m_Colors.resize(Merged().m_Vertices.size(), renderer.m_Color);
}

void MapSpriteCombiner::DestroyStep() {
    if (m_Renderer) m_Renderer->SetSharedMaterial(nullptr);
    MapCombinerBase::DestroyStep();
}

COMPONENTS(MapCombiner, MapSpriteCombiner)

} // namespace game
