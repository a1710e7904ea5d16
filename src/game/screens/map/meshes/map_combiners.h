#pragma once

#include "engine/drawing/mesh_renderer.h"
#include "engine/drawing/sprite_renderer.h"
#include "library/core/advanced_scene_behaviour.h"

#include <map>

namespace game {

// Base class of the components that replace many static renderers by one mesh, on a child named "MapMerge". The mesh is
// drawn at the combiner's depth.
class MapCombinerBase : public AdvancedSceneBehaviour {
public:
    void DestroyStep() override;
    void Fields(FieldList&) override;

protected:
    // Returns the mesh that is being collected.
    Mesh& Merged();
    // Appends a shape whose vertices are local to `source`.
    void Append(const SceneObject& source, const std::vector<Vector3>& vertices, const std::vector<int32_t>& triangles);
    // Shows the mesh unless it is empty, and destroys the roots.
    void Finish(const std::string& meshName, Material* material);

    Refs<SceneObject> m_Transforms; // the roots of what is merged, drawn in this order
    Ref<MeshRenderer> m_Renderer;

private:
    Ref<Mesh> m_Mesh; // owned
};

// Merges meshes when it is created. All are drawn with the last one's material.
class MapCombiner final : public MapCombinerBase {
public:
    void CreationStep() override { Merge(); }
    void Merge();
    void Fields(FieldList&) override;

private:
    bool m_UvInclude = false, m_ColorInclude = false; // every mesh must then have them
};

// Merges sprites on its first frame. All that are merged with one material must share one texture.
class MapSpriteCombiner final : public MapCombinerBase {
public:
    void FirstFrameStep() override { Merge(); }
    void DestroyStep() override;
    void Merge();
    void Fields(FieldList&) override;

private:
    void AppendSprite(const SpriteRenderer& renderer);

    Ref<Material> m_Material;
    Ref<Material> m_MaterialResult;                  // its copy, which the map owns
    std::map<const Sprite*, Sprite::Shape> m_Shapes; // a cache, during Merge
};

} // namespace game
