#pragma once

#include "engine/objects/component.h"
#include "game/base/effects/dynamic_materials_manager.h"

namespace engine {
class Mesh;
class Sprite;
} // namespace engine

namespace game {

// Shows a sprite on the host's SkinnedMeshRenderer, stretched across the whole mesh.
class ConvertSpriteToSkinedBodyMesh final : public Component {
public:
    Ref<Sprite> m_Sprite;

    void FirstFrameStep() override { Convert(); }
    void DestroyStep() override;
    void ConvertObject() { Convert(); }
    void Convert();
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;

private:
    OptimizedSpriteMaterialType m_Type = OptimizedSpriteMaterialType::BodyAndSkirt_Material;
    Ref<Mesh> m_Mesh;               // the copy that the renderer shows; owned
    std::vector<Vector2> m_UnitUvs; // of the original mesh, so that converting twice doesn't map them twice
};

} // namespace game
