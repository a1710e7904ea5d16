/*
 * Checks the queries for colliders at a point and along a ray, and a polygon's closest point.
 * Boxes are made on named layers, and the queries find them through the world with a mask of those
 * layers. Changes to a collider count from the next query on, without a frame in between.
 */
#include "engine/ground/ground.h"

#include "engine/objects/layers.h"
#include "engine/objects/world.h"

#include <gtest/gtest.h>

namespace engine {

class GroundTest : public testing::Test {
protected:
    // Queries search the whole world, so boxes left behind would be hit by the next test.
    void TearDown() override { World::Clear(); }
    static GroundCollider& Box(Vector3 place, const char* layer = "Ground") {
        SceneObject& object = World::Create("box");
        object.m_Layer = Layers::Find(layer);
        object.SetPosition(place);
        return object.Add<BoxCollider>();
    }
    uint32_t m_All = Layers::Mask("Ground") | Layers::Mask("GroundTable");
};

TEST_F(GroundTest, ThePointQueryReturnsTheColliderNearestToThePlayerAndSeesChangesAtOnce) {
    // The lower z is nearer to the player, so the box at 1 hides the one at 2.
    GroundCollider &far = Box({0, 0, 2}), &near = Box({0, 0, 1}, "GroundTable");
    EXPECT_EQ(Ground::At({0, 0}, m_All), &near);
    EXPECT_EQ(Ground::At({0, 0}, Layers::Mask("Ground")), &far);
    near.SetEnabled(false);
    EXPECT_EQ(Ground::At({0, 0}, m_All), &far);
    far.Host().SetPosition({5, 0, 2});
    EXPECT_EQ(Ground::At({0, 0}, m_All), nullptr);
    EXPECT_EQ(Ground::At({5.4f, 0.4f}, m_All), &far);
}

TEST_F(GroundTest, APolygonWithoutPointsIsNeverHit) {
    World::Create("nothing").Add<PolygonCollider>();
    EXPECT_EQ(Ground::At({0, 0}, ~0u), nullptr);
    EXPECT_FALSE(Ground::Ray({0, 5}, {0, -1}, 100, ~0u));
}

TEST_F(GroundTest, ARayHitsTheNearestSideOrTheColliderItStartsIn) {
    Box({0, -5, 0});
    GroundCollider& table = Box({0, -2, 0});
    auto hit = Ground::Ray({0.2f, 0}, {0, -1}, 100, m_All);
    ASSERT_TRUE(hit);
    EXPECT_EQ(hit->collider, &table);
    // A box is 1 high, so the top of the one at -2 is at -1.5.
    EXPECT_FLOAT_EQ(hit->point.y, -1.5f);
    EXPECT_EQ(hit->normal, (Vector2{0, 1}));
    EXPECT_EQ(Ground::Ray({0, -2}, {0, -1}, 100, m_All)->distance, 0);
    EXPECT_FALSE(Ground::Ray({3, 0}, {0, -1}, 100, m_All));
    // The nearest side is 1.5 away, beyond the range of 1.
    EXPECT_FALSE(Ground::Ray({0, 0}, {0, -1}, 1, m_All));
}

TEST_F(GroundTest, TheClosestPointOfARotatedScaledPolygonLiesOnItsSide) {
    SceneObject& object = World::Create("slope");
    object.SetLocalScale({2, 1, 1});
    object.SetLocalAngles({0, 0, 90});
    auto& polygon = object.Add<PolygonCollider>();
    // Scaled and then turned by 90 degrees, a point (x, y) lands on (-y, 2x). The square thus
    // covers x from -1 to 0 and y from 0 to 2. The first point is outside and is moved to the side
    // at x = 0; the second is inside and stays.
    polygon.m_Points = {{0, 0}, {1, 0}, {1, 1}, {0, 1}};
    EXPECT_EQ(polygon.ClosestPoint({3, 1}), (Vector2{0, 1}));
    EXPECT_EQ(polygon.ClosestPoint({-0.5f, 1.5f}), (Vector2{-0.5f, 1.5f}));
}

} // namespace engine
