#include "game/world/depth/zet_arranger_manager.h"

#include "engine/data/scene_file.h"
#include "game/world_test.h"

namespace game {

class Depth : public WorldTest {
protected:
    void SetUp() override {
        WorldTest::SetUp();
        Enter();
    }
    static DynamicPosition& Place(DynamicObject& thing) { return *thing.Get<DynamicPosition>(); }
    static float Drawn(DynamicObject& thing) { return thing.Host().Position().z; }
};

TEST_F(Depth, ObjectsAtOneDepthAreSpacedApart) {
    DynamicObject &first = Put("Ball", {0, 0}), &second = Put("Ball", {0, 0}), &third = Put("Ball", {0, 0});
    Frames(1);
    // The default world's ball lies behind them.
    EXPECT_NEAR(Drawn(first) - Drawn(second), 0.215f, 1e-4);
    EXPECT_NEAR(Drawn(second) - Drawn(third), 0.215f, 1e-4);

    Place(first).SetGamePosition({0, -2.5f, 45});
    Frames(1);
    EXPECT_FLOAT_EQ(Drawn(first), 45);
    Save(); // stores their game positions, not their render positions
    for (const DynamicObjectSaveData& thing : StoredData().DynamicObjects)
        EXPECT_FLOAT_EQ(thing.Position.z, thing.Id == first.GetId() ? 45 : 50);
    Frames(1);
    EXPECT_NEAR(Drawn(second) - Drawn(third), 0.215f, 1e-4);
}

// The basket and the cart need their range for what they contain; the balls share what is left.
TEST_F(Depth, AnyNumberOfObjectsStaysBehindTheNearestDepth) {
    SceneObject& things = Find("Floor0/Things");
    ASSERT_EQ(ReadFields(Json(R"({"m_Nearest": 42})").Root(), *Ref(things.Get<PositionHub>())), Faults());
    std::vector<DynamicObject*> order;
    for (int i = 0; i < 300; i++) {
        order.push_back(&Put(i % 100 == 50 ? "Basket" : "Ball", {0, 0}));
        if (i % 100 == 50) Place(*order.back()).SetDistance(2);
    }
    Frames(1);
    for (size_t i = 1; i < order.size(); i++) {
        float range = Drawn(*order[i - 1]) - Drawn(*order[i]);
        EXPECT_GT(range, i % 100 == 51 ? 2 : 0) << i;
    }
    EXPECT_GT(Drawn(*order.back()), 42);
}

TEST_F(Depth, TheFrontObjectStaysInFront) {
    for (int i = 0; i < 4; i++) Put(i % 2 ? "Cube" : "Ball", {0, 0});
    auto order = [] {
        std::vector<SceneObject*> things = Find("Floor0/Things").Children();
        std::ranges::sort(things, {}, [](SceneObject* thing) { return thing->Position().z; });
        std::string names;
        for (SceneObject* thing : things) names += thing->Name() + " ";
        return names;
    };
    Frames(1);
    std::string before = order();
    for (int visit = 0; visit < 2; visit++) {
        Leave();
        Enter();
        EXPECT_EQ(order(), before);
    }
}

// Two fingers: one carries a tray, the other puts objects onto it.
TEST_F(Depth, ObjectsOnATrayMoveWithIt) {
    SceneObject& tray = Find("Floor0/Table");
    DynamicObject &resting = Put("Ball", {4, 0}), &falling = Put("Ball", {-2, 0});
    Vector2 before = PlaceOf(resting);
    Drag(0, PlaceOf(falling), {5, 3});
    tray.SetLocalPosition({1, 1, 40});
    Settle();
    Save();
    EXPECT_LT(Distance(PlaceOf(resting), before + Vector2(1, 1)), 0.001f);
    EXPECT_NEAR(PlaceOf(falling).y, PlaceOf(resting).y, 0.001f);
}

TEST_F(Depth, SurvivesADestroyedHub) {
    SceneObject& tray = World::Create("Tray", &Find("Floor0"));
    tray.Add<PositionHub>();
    DynamicObject& ball = Put("Ball", {0, 0});
    Place(ball).UnregisterFromOrdering();
    ball.Host().SetParent(&tray);
    Place(ball).RegisterToOrdering();
    ASSERT_TRUE(Place(ball).GetHub());
    World::DestroyNow(Place(ball).GetHub());
    Frames(2);
    EXPECT_FALSE(Place(ball).GetHub());
    World::DestroyNow(&tray);
    Frames(2);
    Put("Ball", {0, 0});
    Frames(2);
    EXPECT_EQ(console.Errors(), 0);
}

TEST_F(Depth, AFixedPartFindsTheDepthOfTheGround) {
    auto& part = World::Create("Bin").Add<StaticPosition>();
    part.Host().SetPosition({0, 4, 1}); // in the air
    part.FindPositionByGravity();
    EXPECT_EQ(part.Host().Position().z, 1);
    part.Host().SetPosition({0, -4, 1});
    part.FindPositionByGravity();
    EXPECT_FLOAT_EQ(part.Host().Position().z, 50);
    part.UsePosition();
    EXPECT_FLOAT_EQ(part.GetGamePosition().z, 50);
}

} // namespace game
