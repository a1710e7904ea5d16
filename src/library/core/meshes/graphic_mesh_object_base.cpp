#include "library/core/meshes/graphic_mesh_object_base.h"

#include "engine/drawing/material.h"
#include "engine/drawing/mesh_renderer.h"
#include "engine/objects/world.h"
#include "engine/records/fields.h"

namespace library {

FIELDS(GraphicMeshObjectBase, GraphicObjectBase, m_UseLateUpdate, m_Material)

void GraphicMeshObjectBase::FrameStep() {
    if (!m_UseLateUpdate) Refresh();
}
void GraphicMeshObjectBase::LateFrameStep() {
    if (m_UseLateUpdate) Refresh();
}
void GraphicMeshObjectBase::DestroyStep() {
    DestroyMesh();
    ForgetMaterial();
}

void GraphicMeshObjectBase::FullRebuild() {
    CreateMeshRendererIfNeeded();
    CreateMeshFilterIfNeeded();
    PrepareInputCount();
    PrepareInputChangedPositions(true);
    BuildData(Parts::All());
    m_Container.Transform = &Host();
}

void GraphicMeshObjectBase::EditedStep() {
    SetMaterial(m_Material);
    FullRebuild();
}

void GraphicMeshObjectBase::CreateMeshRendererIfNeeded() {
    if (m_MeshRenderer) return;
    m_MeshRenderer = &Host().GetOrAdd<MeshRenderer>();
    m_MeshRenderer->SetSharedMaterial(m_Material.Get());
}

void GraphicMeshObjectBase::CreateMeshFilterIfNeeded() {
    if (!m_Mesh) m_Mesh = new Mesh;
    Host().GetOrAdd<MeshFilter>().m_Mesh = m_Mesh;
}

void GraphicMeshObjectBase::SetMaterial(const Ref<Material>& m) {
    m_Material = m;
    if (m_MeshRenderer) m_MeshRenderer->SetSharedMaterial(m.Get());
}

void GraphicMeshObjectBase::PassFullContainerToMesh() {
    if (!m_Mesh) return;
    m_Mesh->m_Vertices = m_Container.Vectors;
    m_Mesh->m_Uvs = m_Container.Uvs;
    m_Mesh->m_Colors = m_Container.Colors;
    m_Mesh->m_Triangles = m_Container.Triangles;
    m_Mesh->RecalculateBounds();
}

void GraphicMeshObjectBase::DestroyMesh() { World::DestroyNow(m_Mesh); }

} // namespace library
