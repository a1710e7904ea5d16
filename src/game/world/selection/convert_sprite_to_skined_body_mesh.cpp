/*
 * Remaps a skinned mesh's texture coordinates to a sprite's area of its texture, then gives the
 * renderer that mesh, a material and the texture. It can run again after the sprite changes.
 */
#include "game/world/selection/convert_sprite_to_skined_body_mesh.h"

#include "engine/drawing/material.h"
#include "engine/drawing/mesh.h"
#include "engine/drawing/skinned_mesh_renderer.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/operations.h"
#include "engine/objects/world.h"
#include "engine/records/fields.h"

namespace game {

FIELDS(ConvertSpriteToSkinedBodyMesh, Component, m_Sprite, m_Type)
OPERATIONS(ConvertSpriteToSkinedBodyMesh, Component, ConvertObject)

void ConvertSpriteToSkinedBodyMesh::Convert() {
    if (!m_Sprite) return;
    auto* renderer = Get<SkinnedMeshRenderer>();
    if (!renderer || !renderer->SharedMesh()) return;
    if (!m_Mesh) {
        // The mesh may be shared with other renderers, so only a copy is changed, and it is made
        // once.
        m_Mesh = renderer->SharedMesh()->Copy();
        m_UnitUvs = m_Mesh->m_Uvs;
    }
    Rect area = m_Sprite->Uv();
    // A coordinate of 0.5 in an area that starts at 0.2 and is 0.4 wide becomes 0.4.
    for (size_t i = 0; i < m_UnitUvs.size(); i++)
        m_Mesh->m_Uvs[i] = {area.x + m_UnitUvs[i].x * area.width, area.y + m_UnitUvs[i].y * area.height};
    renderer->SetSharedMesh(m_Mesh.Get());

    if (DynamicMaterialsManager::Instance)
        renderer->SetSharedMaterial(DynamicMaterialsManager::Instance->GetMaterial(m_Type));
    // Sprites don't share one texture, so the shared material can't name this one's.
    renderer->OwnMaterial().m_MainTex = m_Sprite->GetTexture();
}

void ConvertSpriteToSkinedBodyMesh::DestroyStep() {
    if (!m_Mesh) return;
    // The renderer lets go of the copy before it is destroyed.
    if (auto* renderer = Get<SkinnedMeshRenderer>()) renderer->SetSharedMesh(nullptr);
    World::Destroy(m_Mesh);
}

COMPONENTS(ConvertSpriteToSkinedBodyMesh)

} // namespace game
