#include "engine/drawing/mesh_renderer.h"
#include "engine/objects/world.h"
#include "engine/play/frame.h"
#include "library/core/meshes/color_polygon_ex.h"
#include "library/core/meshes/line_on_transforms_ex.h"
#include "library/core/meshes/transform_polygon_rounder_ex.h"

#include <gtest/gtest.h>

namespace library {

namespace {

class MeshObjects : public testing::Test {
protected:
    SceneObject& m_Object = World::Create("shape");

    void TearDown() override { World::Clear(); }
    void AddPoints(std::initializer_list<Vector2> points) {
        for (Vector2 point : points) World::Create("point", &m_Object).SetLocalPosition(point);
    }
    // A straight cable of two units, from (1, 0) to (3, 0).
    LineOnTransformsEx& Cable() {
        AddPoints({{0, 0}, {1, 0}, {3, 0}, {4, 0}});
        auto& line = m_Object.Add<LineOnTransformsEx>();
        line.m_HermitePointsCount = 5;
        line.m_Width = 0.5f;
        line.m_AutoRebuilding = {AutoRebuildType::InputVertexPositionsUpdate};
        line.FullRebuild();
        return line;
    }
};

} // namespace

TEST_F(MeshObjects, ALineHasARowOfVerticesAtEachPointOfItsCurve) {
    struct Case {
        int subdivisions, from, to;
        size_t vertices, corners;
    };
    LineOnTransformsEx& line = Cable();
    for (Case c :
         {Case{0, 0, 10000, 12, 30}, {1, 0, 10000, 18, 60}, {0, 2, 4, 6, 12}, {0, 3, 3, 0, 0}, {0, -1, 4, 0, 0}}) {
        line.m_WidthSubdivisions = c.subdivisions;
        line.m_SegmentsFrom = c.from, line.m_SegmentsTo = c.to;
        line.FullRebuild();
        EXPECT_EQ(line.GetMeshContainer().Vectors.size(), c.vertices);
        EXPECT_EQ(m_Object.Get<MeshFilter>()->m_Mesh->m_Triangles.size(), c.corners);
    }
}

TEST_F(MeshObjects, ALineHasItsSetWidthAndItsTextureFollowsItsLength) {
    LineOnTransformsEx& line = Cable();
    auto& mesh = line.GetMeshContainer();
    EXPECT_EQ(mesh.Vectors.front(), Vector3(1, -0.5f));
    EXPECT_EQ(mesh.Vectors.back(), Vector3(3, 0.5f));
    EXPECT_EQ(mesh.Uvs.front(), Vector2(0, 0));
    EXPECT_EQ(mesh.Uvs.back(), Vector2(0.2f, 1));
    line.m_FlipY = line.m_UvLockEnd = true;
    line.FullRebuild();
    EXPECT_EQ(mesh.Uvs.front(), Vector2(0.8f, 1));
    EXPECT_EQ(mesh.Uvs.back(), Vector2(1, 0));
    line.m_WrapUvs = line.m_FlipY = false;
    line.m_RotateXY = true;
    line.FullRebuild();
    EXPECT_EQ(mesh.Uvs.back(), Vector2(1, 1));
    EXPECT_EQ(mesh.Uvs[1], Vector2(1, 0));
}

TEST_F(MeshObjects, ALineFollowsItsPointsAndKeepsThePositionOfADestroyedOne) {
    LineOnTransformsEx& line = Cable();
    World::DestroyNow(m_Object.Child(0));
    m_Object.Child(1)->SetLocalPosition({5, 0});
    RunFrame(0.02);
    EXPECT_EQ(line.GetMeshContainer().Vectors.back(), Vector3(5, 0.5f));
    EXPECT_EQ(line.GetMeshContainer().Vectors.front(), Vector3(1, -0.5f));
    line.SetColor({1, 0, 0});
    EXPECT_EQ(m_Object.Get<MeshFilter>()->m_Mesh->m_Colors[0], Color32(255, 0, 0));
}

TEST_F(MeshObjects, ALineFollowsItsPointsWithSettingsThatWereChangedMeanwhile) {
    LineOnTransformsEx& line = Cable();
    line.m_WidthSubdivisions = 3;
    m_Object.Child(1)->SetLocalPosition({2, 0});
    RunFrame(0.02);
    EXPECT_EQ(line.GetMeshContainer().Vectors.size(), 30u);
    EXPECT_EQ(line.GetMeshContainer().Triangles.back(), 28);
    line.m_SegmentsFrom = 4;
    m_Object.Child(1)->SetLocalPosition({1, 0});
    RunFrame(0.02);
    EXPECT_EQ(line.GetMeshContainer().Vectors.size(), 10u);
    line.m_HermitePointsCount = 0;
    line.SetColor({1, 0, 0});
    EXPECT_TRUE(line.GetMeshContainer().Vectors.empty());
}

TEST_F(MeshObjects, ALineIsEmptyUntilItHasEnoughPoints) {
    auto& line = m_Object.Add<LineOnTransformsEx>();
    line.m_HermitePointsCount = 5;
    AddPoints({{0, 0}, {1, 0}, {3, 0}});
    EXPECT_TRUE(line.GetMeshContainer().Vectors.empty());
    AddPoints({{4, 0}});
    EXPECT_EQ(line.GetMeshContainer().Vectors.size(), 12u);
}

TEST_F(MeshObjects, APolygonHasABorderThatFadesOut) {
    // One point lies on a straight side.
    AddPoints({{0, 0}, {1, 0}, {2, 0}, {2, 2}, {0, 2}});
    auto& polygon = m_Object.Add<ColorPolygonEx>();
    polygon.m_CCW = true;
    polygon.m_Width = 1;
    polygon.m_Color = {1, 0, 0};
    polygon.FullRebuild();
    auto& mesh = polygon.GetMeshContainer();
    EXPECT_EQ(mesh.Vectors.size(), 15u);
    EXPECT_EQ(mesh.Triangles.size(), 3u * 3 + 5 * 6);
    EXPECT_EQ(mesh.Vectors[10], Vector3(-1, -1));
    EXPECT_EQ(mesh.Vectors[11], Vector3(1, -1));
    EXPECT_EQ(mesh.Vectors[13], Vector3(3, 3));
    EXPECT_EQ(mesh.Colors[9], Color32(255, 0, 0));
    EXPECT_EQ(mesh.Colors[10], Color32(255, 0, 0, 0));
}

TEST_F(MeshObjects, AGradientRunsBetweenItsEnds) {
    AddPoints({{0, 0}, {4, 0}, {4, 2}, {0, 2}});
    auto& polygon = m_Object.Add<ColorPolygonEx>();
    polygon.m_UseGradient = true;
    polygon.m_From = m_Object.Child(0), polygon.m_To = m_Object.Child(1);
    polygon.SetColors({1, 0, 0}, {0, 0, 1});
    auto& colors = polygon.GetMeshContainer().Colors;
    EXPECT_EQ(colors[0], Color32(255, 0, 0));
    EXPECT_EQ(colors[2], Color32(0, 0, 255));
    polygon.SetColors({0, 0, 1}, {1, 0, 0});
    EXPECT_EQ(colors[0], Color32(0, 0, 255));
    polygon.m_To = polygon.m_From;
    polygon.SetColors({1, 0, 0}, {0, 0, 1});
    EXPECT_EQ(colors[2], Color32(255, 0, 0));
}

TEST_F(MeshObjects, APolygonFollowsEveryChangeOfItsColour) {
    AddPoints({{0, 0}, {4, 0}, {4, 2}, {0, 2}});
    auto& polygon = m_Object.Add<ColorPolygonEx>();
    polygon.m_AutoRebuilding = {AutoRebuildType::ColorUpdate};
    for (Color color : {Color{0.5f, 1, 0, 0.5f}, Color{0.5f, 1, 0.5f, 0}, Color{1, 0, 0}}) {
        polygon.m_Color = color;
        RunFrame(0.02);
        EXPECT_EQ(polygon.GetMeshContainer().Colors[0], Color32(color)) << color.b;
    }
}

TEST_F(MeshObjects, TheMeshIsDestroyedWithItsComponent) {
    Ref<Mesh> mesh = (Cable(), m_Object.Get<MeshFilter>()->m_Mesh);
    World::DestroyNow(m_Object.Get<LineOnTransformsEx>());
    EXPECT_FALSE(mesh);
}

TEST_F(MeshObjects, RoundingDoublesTheCorners) {
    AddPoints({{0, 0}, {2, 0}, {2, 2}, {0, 2}});
    m_Object.Add<TransformPolygonRounderEx>().Round();
    ASSERT_EQ(m_Object.Children().size(), 8u);
    EXPECT_EQ(m_Object.Child(7)->Name(), "7");
    EXPECT_EQ(m_Object.Child(2)->Position(), Vector3(2, 0));
    EXPECT_NEAR(m_Object.Child(1)->Position().x, 1, 0.2f);
    EXPECT_LT(m_Object.Child(1)->Position().y, 0);
}

} // namespace library
