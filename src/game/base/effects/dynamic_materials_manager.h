#pragma once

#include "engine/drawing/material.h"
#include "library/core/instance_scene_behaviour.h"

#include <map>

namespace game {

enum class OptimizedSpriteMaterialType : int32_t { DefaultSprite_Material, BodyAndSkirt_Material, Svg_Material };
ENUM_NAMES(OptimizedSpriteMaterialType, DefaultSprite_Material, BodyAndSkirt_Material, Svg_Material)

// A child of the manager that owns one material. It creates the material on first use, from the look of a template
// under "DynamicMaterials/", and destroys it with itself.
class DynamicMaterialsManagerType final : public AdvancedSceneBehaviour {
public:
    void DestroyStep() override;
    virtual Material* GetMaterial();
    virtual Material* GetMaterialFromSceneObject(SceneObject& object);
    OptimizedSpriteMaterialType GetMaterialType() const { return m_Type; }
    void Fields(FieldList&) override;

private:
    OptimizedSpriteMaterialType m_Type = OptimizedSpriteMaterialType::DefaultSprite_Material;
    Ref<SceneObject> m_Object;
    Ref<Material> m_Material;
};

// The materials shared by sprite meshes.
class DynamicMaterialsManager final : public InstanceSceneBehaviour<DynamicMaterialsManager> {
public:
    void CreationStep() override;
    // Throws for a type that the scene doesn't list.
    Material* GetMaterial(OptimizedSpriteMaterialType type) const;

private:
    std::map<OptimizedSpriteMaterialType, Ref<DynamicMaterialsManagerType>> m_Materials;
};

} // namespace game
