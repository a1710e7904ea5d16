#pragma once

#include "engine/drawing/material.h"
#include "library/core/instance_scene_behaviour.h"

#include <map>

namespace game {

enum class OptimizedSpriteMaterialType : int32_t { DefaultSprite_Material, BodyAndSkirt_Material, Svg_Material };
ENUM_NAMES(OptimizedSpriteMaterialType, DefaultSprite_Material, BodyAndSkirt_Material, Svg_Material)

// Below the manager: one material, made when it is first asked for from the look of a template below
// "DynamicMaterials/", and ended with this.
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

// The materials that meshes made of sprites share.
class DynamicMaterialsManager final : public InstanceSceneBehaviour<DynamicMaterialsManager> {
public:
    void CreationStep() override;
    // An error for a type that the scene doesn't list.
    Material* GetMaterial(OptimizedSpriteMaterialType type) const;

private:
    std::map<OptimizedSpriteMaterialType, Ref<DynamicMaterialsManagerType>> m_Materials;
};

} // namespace game
