#pragma once

#include "engine/records/curve.h"
#include "library/core/meshes/graphic_mesh_object_base.h"

#include <limits>

namespace library {

// A ribbon along a smooth curve through its points: cables, tubes, tails. The first and the last point only bend it, so
// it needs four points to show anything.
class LineOnTransformsEx : public GraphicMeshObjectBase {
public:
    bool m_UseInputTransformsList = false; // uses the list below instead of the children
    Refs<SceneObject> m_InputTransforms;

    int m_HermitePointsCount = 0; // pieces between two points; 0 draws nothing
    float m_Tension = 0, m_Bias = 0;
    int m_SegmentsFrom = 0, m_SegmentsTo = 10000; // the pieces that are shown, counted along the whole curve

    float m_Width = 0;                                            // half the width
    int m_WidthSubdivisions = 0;                                  // more vertices across, for textures in bends
    float m_DeformationLimit = std::numeric_limits<float>::max(); // caps the width factor, except at the two ends

    bool m_WrapUvs = true;    // tiles the texture along the line; false: stretches it from end to end
    bool m_UvLockEnd = false; // anchors the tiling at the far end when the length changes
    bool m_FlipX = false, m_FlipY = false;
    bool m_RotateXY = false; // the texture runs across the line
    float m_UvMul = 1;       // repeat count of a stretched texture
    Vector2 m_UvOffset, m_UvScale{1, 1};

    Color m_Color;
    bool m_UseAlphaGradient = false;
    Curve m_AlphaCurve; // from the first vertex at 0 to the last at 1

    void SetColor(Color color);
    Refs<SceneObject> GetInputTransforms() const override;
    void Refresh() override;
    void ChildrenChangedStep() override;
    void Fields(FieldList& list) override;

protected:
    void BuildData(Parts parts) override;

private:
    size_t RowWidth() const { return static_cast<size_t>(m_WidthSubdivisions) + 2; }
    // Returns true if the mesh's size changes, which requires a full rebuild.
    bool CalcCounts();
    void BuildResultHermitePositions();
    void BuildMeshVertices();
    void BuildUvsWithWrap();
    void BuildUvs0To1();
    void PutUv(size_t vertex, Vector2 uv) { m_Container.Uvs[vertex] = m_RotateXY ? Vector2{uv.y, uv.x} : uv; }
    void BuildTriangles();
    void BuildColors();

    size_t m_SegmentsCount = 0; // pieces shown; 0 when the settings or the points don't make a line
    std::vector<Vector2> m_ResultHermitePointsPositions; // of the whole curve, one more than its pieces
    std::vector<float> m_HermiteLineLength;              // of each piece
};

} // namespace library
