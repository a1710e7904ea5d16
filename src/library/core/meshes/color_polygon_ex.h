#pragma once

#include "engine/drawing/sprite.h"
#include "library/core/meshes/graphic_mesh_object_base.h"

#include <utility>

namespace library {

// The vertex coordinates that are used as texture coordinates.
enum class ColorPolygonGenUvType : int32_t { XY, XZ, YZ };
ENUM_NAMES(ColorPolygonGenUvType, XY, XZ, YZ)

// Fills the polygon formed by its points, with a soft border.
class ColorPolygonEx : public GraphicMeshObjectBase {
public:
    Color m_Color{0, 0, 0, 0};
    bool m_CCW = false; // set for a counter-clockwise outline, or the border lies inside
    float m_Width = 0;  // width of the border in which the colour fades out

    bool m_UseGradient = false; // from `m_Color` at one object to `m_ColorTo` at the other
    Color m_ColorTo{0, 0, 0, 0};
    Ref<SceneObject> m_From, m_To;

    bool m_GemerateUvs = false; // derives texture coordinates from the points' positions
    ColorPolygonGenUvType m_UvType = ColorPolygonGenUvType::XY;
    Vector2 m_UvOffset, m_UvScale{1, 1};
    bool m_UseSpriteImitation = false; // fills the polygon with the centre of this sprite
    Ref<Sprite> m_Sprite;

    void SetColors(Color c0, Color c1);
    void Refresh() override;
    void Fields(FieldList& list) override;

protected:
    void BuildData(Parts parts) override;
    virtual Color32 GetColor(Vector3 position) const;

private:
    Vector3 BorderAt(size_t i) const;
    void BuildVertices();
    void BuildUvs();
    void BuildColors();
    void BuildTriangles();

    Vector2 m_FromVector, m_ToVector;      // ends of the gradient, in local space
    std::pair<Color, Color> m_BuiltColors; // the colours currently in the mesh
};

} // namespace library
