#include "engine/drawing/mesh_renderer.h"
#include "library/interface/toolkit_fixture.h"
#include "library/tweens/visuals/advanced_line_on_transforms.h"
#include "library/tweens/visuals/arc_modifier.h"

namespace library {

namespace {

class Lines : public ToolkitTest {
protected:
    // Lays the curve along the x axis from 1 to `count` - 2, with z = x, in two pieces for each unit.
    template <class T>
    static T& Straight(int count) {
        auto& line = World::Create("Line").Add<T>();
        line.m_HermitePointsCount = 2;
        for (int i = 0; i < count; i++) {
            line.m_Transforms.push_back(&World::Create("Point"));
            line.m_Transforms[i]->SetPosition(Vector3(1, 0, 1) * static_cast<float>(i));
        }
        return line;
    }
    static const Mesh& MeshOf(const Component& component) { return *component.Get<MeshFilter>()->m_Mesh; }
};

TEST_F(Lines, ACordIsRebuiltOnlyWhenAPointMoves) {
    auto& line = Straight<LineOnTransforms>(5);
    line.m_LineRenderer = &line.Host().Add<LineRenderer>();
    line.m_HermitePointsIndividualCount = {1};
    auto& points = line.m_LineRenderer->m_Points;
    Play();
    EXPECT_EQ(points, (std::vector<Vector3>{{1, 0, 1}, {2, 0, 2}, {2.5f, 0, 2.5f}, {3, 0, 3}}));
    EXPECT_EQ(line.GetPreEndPosition(), points[2]);
    points.clear();
    Play();
    EXPECT_TRUE(points.empty());
    line.m_SegmentedZet = line.m_SegmentedFromFirstToLast = true;
    line.m_Transforms[0]->SetPosition({0, 1, 0});
    Play();
    EXPECT_EQ(points.at(2), Vector3(2.5f, 0, 2));
}

TEST_F(Lines, ARibbonWidensAlongItsShownPartWhereverItsObjectIs) {
    auto& ribbon = Set(Straight<AdvancedLineOnTransforms>(5), R"({"m_Sprite": "wide", "m_Width": 1, "m_WidthChange": 4,
        "m_Displacement": 10, "m_SegmentsFrom": 2, "m_FlipY": true})");
    SceneObject& parent = World::Create("Parent");
    parent.SetLocalPosition({3, 4}), parent.SetLocalScale({2, 2, 1}), parent.SetLocalAngles({0, 0, 30});
    ribbon.Host().SetParent(&parent, Keep::Local);
    ribbon.Construct(), Play();
    const Mesh& mesh = MeshOf(ribbon);
    EXPECT_EQ(mesh.m_Vertices, (std::vector<Vector3>{{2, 7}, {2, 13}, {2.5f, 6}, {2.5f, 14}, {3, 6}, {3, 14}}));
    EXPECT_EQ(mesh.m_Triangles.size(), 12u);
    EXPECT_EQ(mesh.m_Uvs.front(), Vector2(0.5f, 1));
    EXPECT_EQ(mesh.m_Uvs.back(), Vector2(1, 0));
    EXPECT_LT(Distance(ribbon.Host().WorldPoint({2, 7}).XY(), Vector2(2, 7)), 1e-4f);
}

TEST_F(Lines, ARibbonWithTooFewPointsShowsNothing) {
    auto& ribbon = Straight<AdvancedLineOnTransforms>(2);
    ribbon.Construct(), Play();
    EXPECT_TRUE(MeshOf(ribbon).m_Vertices.empty());
}

TEST_F(Lines, AnArcIsAlwaysBentFromTheStraightMesh) {
    SceneObject& garland = World::Create("Garland");
    garland.SetActive(false);
    Set(garland.Add<SpriteGrid>(), R"({"m_Sprite": "wide", "m_Columns": 2})"); // 2 by 1
    World::Create("Apex", &garland).SetLocalPosition({1, 0});
    auto& arc = Set(garland.Add<ArcModifier>(), R"({"m_Center": "Apex", "m_Power": 0.5})");
    garland.SetActive(true);
    Play(3);
    EXPECT_EQ(MeshOf(arc).m_Vertices[0], Vector3(-1, -2.5f));
    EXPECT_EQ(MeshOf(arc).m_Vertices[2], Vector3(1, -0.5f));
}

} // namespace

} // namespace library
