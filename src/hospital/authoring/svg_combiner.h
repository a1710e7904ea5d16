#pragma once

#include "library/core/meshes/graphic_mesh_object_base.h"
#include "library/values/option.h"

namespace hospital {

// Takes snapshots of meshes, for packing several into one.
struct SvgCombinerPackerTypes {
    // Copies the mesh of the object's `MeshFilter`, with the colour of its renderer's material multiplied into the
    // vertex colours. Returns none without a mesh.
    static Option<GraphicMeshContainer> Conspect(SceneObject* renderer);
    // Rebuilds the shape first. Returns none for null.
    static Option<GraphicMeshContainer> Conspect(GraphicMeshObjectBase* p);
};

// Holds the paths under which an author keeps a packed mesh and its template.
class SvgCombinerRenderer : public Component {
public:
    const std::string& GetMeshPath() const { return m_MeshPath; }
    void SetMeshPath(std::string path) { m_MeshPath = std::move(path); }
    const std::string& GetPrefabPath() const { return m_PrefabPath; }
    void SetPrefabPath(std::string path) { m_PrefabPath = std::move(path); }

    void Fields(FieldList&) override;
    void Operations(OperationList&) override;

private:
    std::string m_MeshPath, m_PrefabPath, m_AssetName;
    int32_t m_AssetId = 0;
    std::string m_GuiId;
    bool m_IsReadable = false, m_MultiUse = false;
};

class SvgCombinerPacker final : public SvgCombinerRenderer {};
class SvgCombinerPackering {};

} // namespace hospital
