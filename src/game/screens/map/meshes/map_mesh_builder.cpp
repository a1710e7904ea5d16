#include "game/screens/map/meshes/map_mesh_builder.h"

#include "engine/drawing/mesh_renderer.h"
#include "engine/objects/component_class.h"
#include "engine/objects/world.h"
#include "library/core/log.h"

namespace game {

FIELDS(MapMeshBuilder, AdvancedSceneBehaviour, m_Material)
OPERATIONS(MapMeshBuilder, AdvancedSceneBehaviour, Build)
FIELDS(MapAuthoring, Component, m_Operations)

Mesh& MapMeshBuilder::PrepareMesh() {
    if (!m_Mesh) {
        m_Mesh = new Mesh;
        m_Mesh->SetName("Dynamic_generated_mesh " + Host().Name());
    }
    Host().GetOrAdd<MeshFilter>().m_Mesh = m_Mesh;
    Host().GetOrAdd<MeshRenderer>().SetSharedMaterial(m_Material.Get());
    return *m_Mesh;
}

void MapMeshBuilder::DestroyStep() { World::DestroyNow(m_Mesh); }

std::vector<Vector3> MapMeshBuilder::Markers() const {
    std::vector<Vector3> points;
    for (const SceneObject* child : Host().Children()) points.push_back(child->LocalPosition());
    return points;
}

void MapAuthoring::CreationStep() {
    for (const std::string& operation : m_Operations)
        if (!Host().Send(operation, {})) Log::Error(Host().Path() + " has no operation " + operation);
}

COMPONENTS(MapAuthoring)

} // namespace game
