#include "hospital/authoring/svg_combiner.h"

#include "engine/drawing/mesh_renderer.h"
#include "engine/objects/world.h"
#include "library/core/meshes/line_on_transforms_ex.h"

#include <gtest/gtest.h>

namespace hospital {

class MeshSnapshots : public testing::Test {
protected:
    SceneObject& m_Object = World::Create("shape");

    void TearDown() override { World::Clear(); }
};

TEST_F(MeshSnapshots, TheMaterialsColourIsBakedIntoACopy) {
    auto& filter = m_Object.Add<MeshFilter>();
    EXPECT_TRUE(SvgCombinerPackerTypes::Conspect(&m_Object).isNone());

    filter.m_Mesh = Mesh::Grid({0, 0, 1, 1}, 1, 1);
    filter.m_Mesh->m_Colors.assign(4, {200, 100, 7, 200});
    EXPECT_EQ(SvgCombinerPackerTypes::Conspect(&m_Object)->Colors[0], (Color32{200, 100, 7, 200}));

    Ref<Material> material(new Material);
    material->m_Color = {2, 0, 1, 0.5f};
    m_Object.Add<MeshRenderer>().SetSharedMaterial(material.Get());
    GraphicMeshContainer snapshot = SvgCombinerPackerTypes::Conspect(&m_Object).unsafeGet();
    EXPECT_EQ(snapshot.Colors[3], (Color32{255, 0, 7, 100}));
    EXPECT_EQ(snapshot.Triangles.size(), 6u);
    EXPECT_EQ(filter.m_Mesh->m_Colors[3].a, 200);
    World::DestroyNow(material);
    World::DestroyNow(filter.m_Mesh);
}

TEST_F(MeshSnapshots, AShapeIsRebuiltFirst) {
    auto& line = m_Object.Add<LineOnTransformsEx>();
    for (float x : {0.0f, 1.0f, 3.0f, 4.0f}) World::Create("point", &m_Object).SetLocalPosition({x, 0, 0});
    line.m_HermitePointsCount = 5;
    EXPECT_EQ(SvgCombinerPackerTypes::Conspect(&line)->Vectors.size(), 12u);
}

} // namespace hospital
