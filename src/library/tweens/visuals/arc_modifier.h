#pragma once

#include "engine/drawing/mesh.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/component.h"
#include "layers.h"

namespace library {

// Shows a sprite on a grid of vertices, so that an `ArcModifier` beside it can bend it.
class SpriteGrid final : public Component {
public:
    Ref<Sprite> m_Sprite;
    int32_t m_Columns = 16, m_Rows = 1;

    void CreationStep() override;
    void DestroyStep() override;
    void Fields(FieldList&) override;

private:
    Ref<Mesh> m_Mesh; // owned
};

// Bends the mesh of its object's `MeshFilter` into a parabola: a garland. The filter shows a bent copy, so the original
// stays as it is.
class ArcModifier final : public Component {
public:
    Ref<SceneObject> m_Center; // its local x is the apex; null: no bending
    float m_Power = 0;         // how far a vertex one unit from the apex is lowered

    void PrepareForRendering();

    void LateFrameStep() override { PrepareForRendering(); }
    void DestroyStep() override;
    void Fields(FieldList&) override;

private:
    Ref<Mesh> m_Unbent;
    Ref<Mesh> m_Bent; // owned
};

} // namespace library
