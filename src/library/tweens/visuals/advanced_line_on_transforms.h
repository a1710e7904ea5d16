#pragma once

#include "engine/drawing/mesh.h"
#include "engine/drawing/sprite.h"
#include "library/tweens/visuals/line_on_transforms.h"

namespace library {

// A ribbon with a picture along the curve, rebuilt in every frame. Its vertices are world positions, so it keeps its
// own object at the world's origin: the objects that it follows must not be its children.
class AdvancedLineOnTransforms : public CurveOnTransforms {
public:
    Ref<Material> m_InitialMaterial; // shared, and gets the sprite's texture; null: the renderer's own
    Ref<Sprite> m_Sprite;
    bool m_FlipX = false, m_FlipY = false;
    bool m_UvByLength = true; // false: every piece gets the same share of the picture
    Color m_Color1{0, 0, 0, 0};

    int32_t m_WidthSubdivisions = 0;                  // extra vertices across
    float m_Width = 0;                                // from the curve to each edge, at the start
    float m_WidthChange = 0;                          // added by the end of the whole curve
    float m_Displacement = 0;                         // to the left
    float m_WidthMul = 1;                             // multiplies those three
    int32_t m_SegmentsFrom = 0, m_SegmentsTo = 10000; // the pieces that are shown

    // Rebuilds everything. Call it after changing the settings.
    void Construct();
    void SetColor(Color color);

    void CreationStep() override { Construct(); }
    void LateFrameStep() override;
    void DestroyStep() override { DestroyMesh(), DestroyMaterial(); }
    void EditedStep() override { Construct(); }
    void Fields(FieldList&) override;

protected:
    virtual void ReserveArrays();
    virtual void PrepareMaterial();
    virtual void CreateMeshMaterialRenderer();
    virtual void BuildColors();

    Ref<Mesh> m_Mesh; // owned
    Ref<Material> m_Material;

private:
    size_t RowWidth() const { return static_cast<size_t>(m_WidthSubdivisions) + 2; }
    void DestroyMesh();
    void DestroyMaterial();
    void BuildVertices();
    void BuildUvs();
    void StayAtOrigin() const;

    size_t m_Count = 0;            // pieces shown; 0 if the settings make no ribbon
    std::vector<Vector2> m_Result; // the points of the whole curve
    std::vector<float> m_Length;   // of each piece
};

} // namespace library
