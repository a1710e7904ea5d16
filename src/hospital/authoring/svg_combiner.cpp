#include "hospital/authoring/svg_combiner.h"

#include "engine/drawing/material.h"
#include "engine/drawing/mesh_renderer.h"
#include "engine/objects/component_class.h"

#include <cmath>

namespace hospital {

FIELDS(SvgCombinerRenderer, Component, m_MeshPath, m_PrefabPath, m_AssetName, m_AssetId, m_GuiId, m_IsReadable,
       m_MultiUse)
OPERATIONS(SvgCombinerRenderer, Component, GetMeshPath, SetMeshPath, GetPrefabPath, SetPrefabPath)

// Rounds half to even.
static uint8_t Tinted(uint8_t channel, float tint) {
    return static_cast<uint8_t>(std::nearbyint(std::clamp(tint * (channel / 255.0f), 0.0f, 1.0f) * 255));
}

Option<GraphicMeshContainer> SvgCombinerPackerTypes::Conspect(SceneObject* renderer) {
    auto* filter = renderer ? renderer->Get<MeshFilter>() : nullptr;
    if (!filter || !filter->m_Mesh) return None::_;
    GraphicMeshContainer snapshot;
    snapshot.Transform = renderer;
    snapshot.Vectors = filter->m_Mesh->m_Vertices;
    snapshot.Triangles = filter->m_Mesh->m_Triangles;
    snapshot.Colors = filter->m_Mesh->m_Colors;
    snapshot.Colors.resize(snapshot.Vectors.size()); // a mesh without colours is white

    auto* meshRenderer = renderer->Get<MeshRenderer>();
    if (const Material* material = meshRenderer ? meshRenderer->SharedMaterial() : nullptr) {
        Color tint = material->GetColor("_Color");
        for (Color32& c : snapshot.Colors)
            c = {Tinted(c.r, tint.r), Tinted(c.g, tint.g), Tinted(c.b, tint.b), Tinted(c.a, tint.a)};
    }
    return Some::a(std::move(snapshot));
}

Option<GraphicMeshContainer> SvgCombinerPackerTypes::Conspect(GraphicMeshObjectBase* p) {
    if (!p) return None::_;
    p->FullRebuild();
    return Some::a(p->GetMeshContainer());
}

COMPONENTS(SvgCombinerRenderer, SvgCombinerPacker)

} // namespace hospital
