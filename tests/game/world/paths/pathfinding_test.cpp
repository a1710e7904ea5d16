#include "game/world/paths/pathfinding.h"

#include "engine/data/scene_load.h"
#include "game/world_test.h"

namespace game {

class Paths : public WorldTest {};

TEST_F(Paths, LeadThroughTheNearestNodes) {
    auto load = SceneLoads::Start("Paths");
    while (!load->Done()) Frames(1);
    auto at = [](const char* name) { return Find(name).Get<PathfindingEntity>(); };
    Pathfinding& paths = *Pathfinding::Instance;

    EXPECT_EQ(paths.GetPathEntityList(at("A"), at("D")), (std::vector{at("B"), at("C")}));
    EXPECT_TRUE(paths.GetPathEntityList(at("A"), at("A")).empty());
    EXPECT_EQ(console.Errors(), 0);
    EXPECT_TRUE(paths.GetPathEntityList(at("A"), at("Island")).empty());
    EXPECT_EQ(console.Count("too long 2"), 1);

    PathfindingPath path = paths.GetPath({0, 2}, {9, 0}, 1); // too wide to leave a node's centre
    EXPECT_EQ(path.Positions, (std::vector<Vector2>{{0, 2}, {0, 0}, {3, 0}, {6, 0}, {9, 0}, {9, 0}}));
    path.Move(3);
    EXPECT_EQ(path.GetPosition(), Vector2(1, 0));
    EXPECT_FALSE(path.IsOnEnd());
    EXPECT_TRUE(path.Move(9));
    EXPECT_FALSE(path.Move(1));
    EXPECT_EQ(path.GetPosition(), Vector2(9, 0));
    EXPECT_TRUE(path.IsOnEnd());

    auto& tester = World::Create("Tester").Add<PathfindingTester>();
    tester.m_Pathfinding = &paths, tester.m_From = &Find("D"), tester.m_To = &Find("B"), tester.m_Width = 1;
    tester.BuildPath();
    EXPECT_EQ(tester.m_Path.Positions, (std::vector<Vector2>{{9, 0}, {9, 0}, {6, 0}, {3, 0}, {3, 0}}));
}

} // namespace game
