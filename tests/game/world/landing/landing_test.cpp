#include "game/world/landing/gravity_manager.h"

#include "engine/data/json.h"
#include "engine/data/scene_file.h"
#include "engine/objects/layers.h"
#include "game/world_test.h"
#include "library/core/log.h"

namespace game {

class Landing : public WorldTest {
protected:
    void SetUp() override {
        WorldTest::SetUp();
        Enter();
    }
    static GravityManager::GravityFinalPosition Fall(Vector2 from, float width = 1) {
        return GravityManager::Instance->GetGravityFallPosition(from, {}, width,
                                                                Layers::Mask("Ground") | Layers::Mask("GroundTable"));
    }
    static GravityParentRedirect& Surface(const char* name, std::vector<Vector2> corners, float z) {
        SceneObject& object = World::Create(name, &Find("Floor0"));
        object.m_Layer = Layers::Find("Ground");
        object.SetLocalPosition({0, 0, z});
        object.Add<PolygonCollider>().m_Points = std::move(corners);
        return object.Add<GravityParentRedirect>();
    }
};

TEST_F(Landing, IsOnTheNearestSurface) {
    struct Case {
        const char* what;
        Vector2 from;
        Vector3 to;
        const char* parent;
    };
    for (const Case& now : {
             Case{"the ground below", {0, 2}, {0, -3, 50}, "Floor0/Things"},
             Case{"where it was let go on the ground", {1, -4}, {1, -4, 50}, "Floor0/Things"},
             Case{"the table below", {4.5f, 2}, {4.5f, -1, 40}, "Floor0/Table/Things"},
             Case{"the table's edge, with room for its width", {3.1f, 2}, {3.5f, -1, 40}, "Floor0/Table/Things"},
             Case{"the other edge", {5.9f, 2}, {5.5f, -1, 40}, "Floor0/Table/Things"},
             Case{"under the table", {4.5f, -2}, {4.5f, -3, 50}, "Floor0/Things"},
             Case{"the end of the ground", {9.9f, 2}, {9.5f, -3, 50}, "Floor0/Things"},
             Case{"outside of the floor", {14, 9}, {9.5f, -3, 50}, "Floor0/Things"},
             Case{"beside the ground", {-9, 2}, {-7.5f, -3.5f, 50}, "Floor0/Things"},
             Case{"beside the ground, below its height", {-9, -4}, {-7.5f, -4, 50}, "Floor0/Things"},
         }) {
        auto landing = Fall(now.from);
        EXPECT_LT(Distance(landing.Position, now.to), 0.01f) << now.what << " " << ToText(landing.Position);
        ASSERT_TRUE(landing.Parent) << now.what;
        EXPECT_EQ(landing.Parent->Path(), now.parent) << now.what;
    }
}

TEST_F(Landing, PicksTheFrontSurfaceAndLeavesCollidersEnabled) {
    Surface("Rug", {{-1, -5}, {1, -5}, {1, -3}, {-1, -3}}, 45);
    World::DestroyNow(&Surface("Hole", {{-1, -5}, {1, -5}, {1, -3}, {-1, -3}}, 42)); // without its marker
    for (int i = 0; i < 2; i++) EXPECT_EQ(Fall({0, -4}).Position, Vector3(0, -4, 45));
    for (const char* name : {"Rug", "Hole", "Ground"})
        EXPECT_TRUE(Find("Floor0/" + std::string(name)).Get<PolygonCollider>()->Enabled()) << name;
}

// Of two things on a surface, the later one is in front only if their depths are equal.
TEST_F(Landing, HasExactlyTheDepthOfASurfaceThatFacesThePlayer) {
    Surface("Rug", {{-1, -5}, {1, -5}, {1, -3}, {-1, -3}}, 31.671f);
    EXPECT_EQ(Fall({0.3f, -4}).Position.z, 31.671f);
}

TEST_F(Landing, HasOneDepthAtTheBackOfASlopingFloor) {
    SceneObject& slope = Surface("Slope", {{-1, -0.5f}, {1, -0.5f}, {1, 0.5f}, {-1, 0.5f}}, 0).Host();
    slope.SetLocalPosition({0, -2.39f, 40});
    slope.SetLocalAngles({84.289f, 0, 0});
    slope.SetLocalScale({1, 10.05f, 1});
    float depth = Fall({0, 0}).Position.z;
    for (int i = 1; i < 50; i++) EXPECT_EQ(Fall({0, 0.137f * static_cast<float>(i)}).Position.z, depth);
}

TEST_F(Landing, ABasketNeverLandsInItself) {
    DynamicObject& basket = Put("Ball", {0, 0});
    Surface("Inside", {{-1, -9}, {1, -9}, {1, 9}, {-1, 9}}, 20).Host().SetParent(&basket.Host());
    Drag(0, PlaceOf(basket), {2, 0});
    Settle();
    EXPECT_EQ(basket.Host().Parent()->Path(), "Floor0/Things");
    EXPECT_EQ(console.Errors(), 0);
}

// The world should have ground everywhere. If it doesn't, an object must not vanish.
TEST_F(Landing, WithoutGroundAnObjectStaysVisible) {
    for (const char* ground : {"Ground", "Table", "Beside the ground"}) Find("Floor0").Find(ground)->SetActive(false);
    auto landing = Fall({20, 1});
    EXPECT_LT(Distance(landing.Position, {10, 1, 50}), 0.01f);
    EXPECT_EQ(landing.Parent->Path(), "Floor0/Things");
    EXPECT_FALSE(landing.Collider);

    World::DestroyNow(&Surface("Loose board", {{-10, -5}, {10, -5}, {10, -3}, {-10, -3}}, 50)); // without its marker
    EXPECT_FALSE(Fall({0, 1}).Collider);
    DynamicObject& ball = Put("Ball", {0, 1});
    EXPECT_EQ(ModelOf(ball), "IdleGround");
}

TEST_F(Landing, AnAreaBesideTheGroundCanScatterObjectsAlongALine) {
    SceneObject& area = Find("Floor0/Beside the ground");
    World::DestroyNow(area.Get<GravityOffshore>());
    SceneObject &from = World::Create("From", &area), &to = World::Create("To", &area);
    from.SetPosition({-2, -4});
    to.SetPosition({2, -4});
    auto& line = area.Add<PhysicsCapsule>();
    line.SetAB(from, to);
    line.SetRadius(0.1f);
    line.PostLoad();
    Json fields(R"({"m_DestinationCollider": "../Ground", "m_Capsule": "."})");
    ASSERT_EQ(ReadFields(fields.Root(), area.Add<GravityOffshoreToRandomLine>()), Faults());

    Vector3 first = Fall({-9, 2}).Position, second = Fall({-9, 2}).Position;
    EXPECT_NE(first, second);
    for (Vector3 position : {first, second}) EXPECT_TRUE(line.Collides(position.XY())) << ToText(position);
}

TEST_F(Landing, DoesNotDependOnTheOrderOfASurfacesCorners) {
    GravityParentRedirect& rug = Surface("Rug", {{-1, -5}, {1, -5}, {1, -2}, {-1, -2}}, 45);
    Vector3 before = Fall({0.9f, 2}).Position;
    rug.Invert();
    EXPECT_EQ(rug.Get<PolygonCollider>()->m_Points.front(), Vector2(-1, -2));
    EXPECT_EQ(Fall({0.9f, 2}).Position, before);
}

} // namespace game
