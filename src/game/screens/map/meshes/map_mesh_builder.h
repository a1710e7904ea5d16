#pragma once

#include "engine/drawing/material.h"
#include "engine/drawing/mesh.h"
#include "library/core/advanced_scene_behaviour.h"

namespace game {

// Base class of the authoring tools that make a mesh from the local positions of their children.
class MapMeshBuilder : public AdvancedSceneBehaviour {
public:
    virtual void Build() = 0;
    // Returns the mesh, after giving the object a filter and a renderer that show it.
    Mesh& PrepareMesh();
    void DestroyStep() override;
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;

protected:
    std::vector<Vector3> Markers() const;

private:
    Ref<Material> m_Material; // optional
    Ref<Mesh> m_Mesh;         // owned
};

// Calls authoring operations ("Round", "Build") on its object when that is created, so that the map's files hold
// markers and no meshes. It has to be the object's last component.
class MapAuthoring final : public Component {
public:
    void CreationStep() override;
    void Fields(FieldList&) override;

private:
    std::vector<std::string> m_Operations;
};

} // namespace game
