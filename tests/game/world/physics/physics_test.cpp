#include "game/world/physics/physics_manager.h"

#include "engine/maths/random.h"
#include "game/base/frame/advanced_time_manager.h"
#include "game/world/physics/selection_bodies.h"
#include "game/world_test.h"

namespace game {

// A grid over an empty world.
class Physics : public WorldTest {
protected:
    void SetUp() override {
        WorldTest::SetUp();
        World::Create("Physics").Add<PhysicsManager>();
    }

    template <class T>
    static T& Body(PhysicsBodyType type, Vector2 at) {
        T& body = World::Create("Body").Add<T>();
        body.SetBodyType(type);
        body.Host().SetPosition(at);
        return body;
    }
    static PhysicsSingleCircle& Circle(PhysicsBodyType type, Vector2 at, float radius = 0.5f) {
        auto& circle = Body<PhysicsSingleCircle>(type, at);
        circle.SetRadius(radius);
        circle.PostLoad();
        return circle;
    }
    // Creates a random shape: a circle, a capsule or an L.
    static PhysicsBody& Any(Random& random) {
        Vector2 at{random.Between(-11.0f, 11.0f), random.Between(-11.0f, 11.0f)};
        float size = random.Between(0.2f, 1.5f);
        int kind = random.Between(0, 3);
        if (kind == 0) return Circle(PhysicsBodyType::Others, at, size);
        if (kind == 1) {
            auto& capsule = Body<PhysicsCapsule>(PhysicsBodyType::Others, at);
            SceneObject& end = World::Create("End", &capsule.Host());
            end.SetLocalPosition({random.Between(-2.0f, 2.0f), random.Between(-2.0f, 2.0f)});
            capsule.SetAB(capsule.Host(), end);
            capsule.SetRadius(size / 2);
            capsule.PostLoad();
            return capsule;
        }
        auto& polygon = Body<PhysicsPolygon>(PhysicsBodyType::Others, at);
        auto& outline = polygon.Host().Add<PolygonCollider>();
        for (Vector2 corner : {Vector2(0, 0), {2, 0}, {2, 1}, {1, 1}, {1, 2}, {0, 2}})
            outline.m_Points.push_back(corner * size);
        polygon.Host().SetLocalAngles({0, 0, random.Between(0.0f, 360.0f)});
        polygon.SetCollider(&outline);
        polygon.PostLoad();
        return polygon;
    }
};

TEST_F(Physics, TheGridMatchesABruteForceSearch) {
    Random random(7);
    std::vector<PhysicsBody*> all;
    for (int i = 0; i < 300; i++) all.push_back(&Any(random));
    PhysicsManager& physics = *PhysicsManager::Instance;
    auto sorted = [](std::vector<PhysicsBody*> list) { return std::ranges::sort(list), list; };

    size_t found = 0;
    for (int i = 0; i < 500; i++) {
        Vector2 point{random.Between(-12.0f, 12.0f), random.Between(-12.0f, 12.0f)};
        std::vector<PhysicsBody*> expected;
        for (PhysicsBody* body : all)
            if (body->Collides(point)) expected.push_back(body);
        EXPECT_EQ(sorted(physics.Ray(point, PhysicsBodyType::Others)), sorted(expected));
        found += expected.size();
    }
    EXPECT_GT(found, 500u);
    for (PhysicsBody* body : all) {
        std::vector<PhysicsBody*> expected;
        for (PhysicsBody* other : all)
            if (other != body && other->Collides(*body)) expected.push_back(other);
        EXPECT_EQ(sorted(physics.GetCollisionsList(*body, PhysicsBodyType::Others)), sorted(expected));
        EXPECT_EQ(physics.GetCollisions(*body, PhysicsBodyType::Others).Size(), expected.size());
    }
    EXPECT_TRUE(physics.Ray({0, 0}, PhysicsBodyType::Click).empty());
}

// Shapes that share a point overlap, in either argument order; shapes farther apart than their bounds don't.
TEST_F(Physics, OverlapTestsAreConsistent) {
    Random random(8);
    std::vector<PhysicsBody*> all;
    for (int i = 0; i < 120; i++) all.push_back(&Any(random));
    int overlaps = 0;
    for (PhysicsBody* a : all)
        for (PhysicsBody* b : all) {
            if (a == b) continue;
            EXPECT_EQ(a->Collides(*b), b->Collides(*a));
            overlaps += a->Collides(*b);
            for (int i = 0; i < 5 && !a->Collides(*b); i++) EXPECT_FALSE(b->Collides(a->GetRandomPoint()));
        }
    EXPECT_GT(overlaps, 100);
}

TEST_F(Physics, OutlinesFollowRotationScaleAndMirroring) {
    auto& polygon = Body<PhysicsPolygon>(PhysicsBodyType::Click, {1, 1});
    auto& outline = polygon.Host().Add<PolygonCollider>();
    outline.m_Points = {{0, 0}, {2, 0}, {2, 1}, {1, 1}, {1, 2}, {0, 2}}; // an L
    polygon.SetCollider(&outline);
    struct Case {
        Vector2 scale;
        float turn;
        Vector2 inside, notch; // relative to the body's position
    };
    for (const Case& now : {Case{{1, 1}, 0, {1.5f, 0.5f}, {1.5f, 1.5f}}, Case{{-1, 1}, 0, {-1.5f, 0.5f}, {-1.5f, 1.5f}},
                            Case{{2, 2}, 90, {-1, 3}, {-3, 3}}, Case{{-1, -1}, 0, {-1.5f, -0.5f}, {-1.5f, -1.5f}}}) {
        polygon.Host().SetLocalScale(Vector3(now.scale, 1));
        polygon.Host().SetLocalAngles({0, 0, now.turn});
        polygon.PostLoad();
        EXPECT_NEAR(polygon.GetArea(), 3 * std::abs(now.scale.x * now.scale.y), 1e-4f);
        EXPECT_TRUE(polygon.Collides(Vector2(1, 1) + now.inside)) << now.scale.x << " " << now.turn;
        EXPECT_FALSE(polygon.Collides(Vector2(1, 1) + now.notch)) << now.scale.x << " " << now.turn;
        for (int i = 0; i < 20; i++) EXPECT_LT(polygon.GetDistance(polygon.GetRandomPoint()), 1e-4f);
    }
}

TEST_F(Physics, BodiesStayWhereTheyWereUntilRefreshed) {
    PhysicsBody& ball = Circle(PhysicsBodyType::Click, {0, 0});
    ball.Host().SetPosition({5, 5});
    PhysicsManager& physics = *PhysicsManager::Instance;
    EXPECT_EQ(physics.Ray({0, 0}, PhysicsBodyType::Click).size(), 1u);
    physics.RefreshNear({1, 1}, PhysicsBodyType::Click);
    EXPECT_EQ(physics.Ray({5, 5}, PhysicsBodyType::Click).size(), 1u);
}

TEST_F(Physics, AZoneRefreshesItsBodiesWheneverItIsAdded) {
    PhysicsManager& physics = *PhysicsManager::Instance;
    PhysicsBody& ball = Circle(PhysicsBodyType::Others, {0, 0});
    auto zone = std::make_shared<PhysicsSimulationZone>(Vector2(), 2.0f, PhysicsBodyType::Others);
    ball.Host().SetPosition({1, 0});
    EXPECT_EQ(physics.AddSimulationZone(zone), zone);
    EXPECT_EQ(physics.Ray({1, 0}, PhysicsBodyType::Others).size(), 1u);

    ball.Host().SetPosition({2, 0});
    EXPECT_EQ(physics.AddSimulationZone(zone), nullptr);
    EXPECT_TRUE(physics.Ray({2, 0}, PhysicsBodyType::Others).empty());
    physics.RemoveSimulationZone(zone);
    physics.AddSimulationZone(zone);
    EXPECT_EQ(physics.Ray({2, 0}, PhysicsBodyType::Others).size(), 1u);
}

TEST_F(Physics, BodiesFollowTheirObjectsByThemselves) {
    SceneObject &cart = World::Create("Cart"), &head = World::Create("Head"), &foot = World::Create("Foot");
    Circle(PhysicsBodyType::Click, {1, 0}).Host().SetParent(&cart);
    auto& doll = Body<PhysicsCapsule>(PhysicsBodyType::Click, {0, -9});
    doll.SetAB(head, foot);
    doll.PostLoad();
    auto isAt = [](Vector2 p) { return !PhysicsManager::Instance->Ray(p, PhysicsBodyType::Click).empty(); };
    for (float y : {3.0f, 6.0f}) { // the second move finds them in other cells
        cart.SetPosition({5, y});
        head.SetPosition({-5, y});
        Frames(3); // enough for a refresh, however frames and physics steps line up
        EXPECT_TRUE(isAt({6, y})) << y;
        EXPECT_TRUE(isAt({-5, y})) << y;
        EXPECT_TRUE(isAt({-2.5f, y / 2})) << y;
        EXPECT_FALSE(isAt({1, 0})) << y;
    }
}

TEST_F(Physics, BodiesAreEnabledOnceNoKeyDisablesThem) {
    PhysicsBody& ball = Circle(PhysicsBodyType::Click, {0, 0});
    EXPECT_FALSE(ball.EnableBy(false, "a"));
    EXPECT_FALSE(ball.EnableBy(false, "b"));
    EXPECT_FALSE(ball.EnableBy(true, "a"));
    EXPECT_FALSE(ball.IsEnabled());
    EXPECT_TRUE(ball.EnableBy(true, "b"));
    EXPECT_TRUE(ball.IsEnabled());
}

// Like the lid of a box that is destroyed before it was ever shut.
TEST_F(Physics, ABodyThatWasNeverActiveLeavesTheGridToo) {
    SceneObject& box = World::Create("Box");
    SceneObject& lid = World::Create("Lid", &box);
    lid.SetActive(false);
    lid.Add<PhysicsSingleCircle>().PostLoad();
    EXPECT_EQ(PhysicsManager::Instance->GetAllRegisteredBodies().Size(), 1u);
    World::Destroy(&box);
    Frames(1);
    EXPECT_TRUE(PhysicsManager::Instance->GetAllRegisteredBodies().Empty());
}

// Objects in the selection bar are picked through separate bodies.
TEST_F(Physics, OnlyTheBarEnablesSelectionBodies) {
    auto& row = Body<PhysicsSelectionBody>(PhysicsBodyType::Click, {0, 0});
    row.PostLoad();
    EXPECT_FALSE(row.IsEnabled());
    row.SetOwnEnable(true);
    row.EnableBy(false, "selector");
    EXPECT_EQ(PhysicsManager::Instance->Ray({0.4f, 0}, PhysicsBodyType::Click).size(), 1u);
    World::DestroyNow(&row.Host());
    EXPECT_TRUE(PhysicsManager::Instance->GetAllRegisteredBodies().Empty());
}

TEST_F(Physics, AnAreaFollowsItsCorners) {
    auto& area = Body<PhysicsSelectionMultiPointsBody>(PhysicsBodyType::Click, {0, 0});
    area.PostLoad(); // without corners it contains no point
    Refs<SceneObject> corners;
    for (Vector2 at : {Vector2(0, 0), {9, 0}, {0, 6}}) {
        corners.push_back(&World::Create("Corner", &area.Host()));
        corners[corners.size() - 1]->SetPosition(at);
    }
    area.SetTransforms(corners);
    area.Refresh();
    auto isAt = [](Vector2 p) { return !PhysicsManager::Instance->Ray(p, PhysicsBodyType::Click).empty(); };
    EXPECT_TRUE(isAt({8, 0.3f}));
    EXPECT_FALSE(isAt({8, 3}));
    area.Host().SetPosition({-9, 0});
    area.Refresh();
    EXPECT_TRUE(isAt({-1, 0.3f}));
    EXPECT_FALSE(isAt({8, 0.3f}));
}

// Records enter and exit callbacks.
class Diary final : public InteractableObject {
public:
    void ColliderEnters(PhysicsBody& p, PhysicsBody& own) override {
        m_Text += "+" + p.Host().Name() + " ";
        if (m_StopAtFirst || m_StartAnew) own.StopCollisionTracking();
        if (std::exchange(m_StartAnew, false)) own.StartCollisionTracking(PhysicsBodyType::Animation);
    }
    void ColliderExits(PhysicsBody& p, PhysicsBody&) override { m_Text += "-" + p.Host().Name() + " "; }
    std::string Read() { return std::exchange(m_Text, {}); }
    bool m_StopAtFirst = false, m_StartAnew = false;

private:
    std::string m_Text;
};

TEST_F(Physics, BothSidesAreNotifiedOfEnterAndExit) {
    PhysicsBody &hand = Circle(PhysicsBodyType::Others, {0, 0}), &bell = Circle(PhysicsBodyType::Animation, {5, 0}),
                &drum = Circle(PhysicsBodyType::Animation, {5, 0.2f});
    hand.Host().SetName("hand"), bell.Host().SetName("bell"), drum.Host().SetName("drum");
    Diary &ofHand = hand.Host().Add<Diary>(), &ofBell = bell.Host().Add<Diary>();
    auto moveTo = [&](float x) {
        hand.Host().SetPosition({x, 0});
        Frames(2);
    };
    hand.StartCollisionTracking(PhysicsBodyType::Animation);
    Frames(2);
    EXPECT_EQ(ofHand.Read(), "");
    moveTo(4.5f);
    EXPECT_EQ(ofHand.Read(), "+bell +drum ");
    EXPECT_EQ(ofBell.Read(), "+hand ");
    moveTo(4.6f);
    EXPECT_EQ(ofHand.Read(), "");
    World::DestroyNow(&drum.Host()); // a destroyed body causes no exit callback
    moveTo(0);
    EXPECT_EQ(ofHand.Read(), "-bell ");
    EXPECT_EQ(ofBell.Read(), "-hand ");

    moveTo(5);
    hand.EnableBy(false, "off");
    EXPECT_EQ(ofHand.Read(), "+bell -bell ");
    hand.EnableBy(true, "off"); // doesn't track any more
    Frames(2);
    EXPECT_EQ(ofHand.Read(), "");
}

// Two held objects that touch both track the contact. It outlasts the release of one of them.
TEST_F(Physics, AContactIsReportedAnewToTheSideThatStillTracksIt) {
    constexpr PhysicsBodyType type = PhysicsBodyType::DynamicInteraction;
    PhysicsBody &flask = Circle(type, {0, 0}), &mouth = Circle(type, {0, 0});
    flask.Host().SetName("flask"), mouth.Host().SetName("mouth");
    auto& diary = flask.Host().Add<Diary>();
    for (PhysicsBody* body : {&flask, &mouth}) body->StartCollisionTracking(type);
    Frames(3);
    EXPECT_EQ(diary.Read(), "+mouth +mouth ");
    mouth.StopCollisionTracking();
    EXPECT_EQ(diary.Read(), "-mouth -mouth ");
    Frames(3);
    EXPECT_EQ(diary.Read(), "+mouth ");
    flask.StopCollisionTracking();
    EXPECT_EQ(diary.Read(), "-mouth ");
}

TEST_F(Physics, StoppingTrackingExitsOnlyContactsThatEntered) {
    PhysicsBody& hand = Circle(PhysicsBodyType::Others, {0, 0});
    for (const char* name : {"a", "b", "c"}) Circle(PhysicsBodyType::Animation, {0, 0}).Host().SetName(name);
    auto& diary = hand.Host().Add<Diary>();
    diary.m_StopAtFirst = true;
    hand.StartCollisionTracking(PhysicsBodyType::Animation);
    Frames(3);
    EXPECT_EQ(diary.Read(), "+a -a ");
}

// Happens when a shape is resized while it touches something.
TEST_F(Physics, RestartingTrackingReportsNoExitTwice) {
    PhysicsBody& hand = Circle(PhysicsBodyType::Others, {0, 0});
    Circle(PhysicsBodyType::Animation, {0, 0}).Host().SetName("bell");
    Circle(PhysicsBodyType::Animation, {5, 0}).Host().SetName("drum");
    auto& diary = hand.Host().Add<Diary>();
    hand.StartCollisionTracking(PhysicsBodyType::Animation);
    Frames(3); // enough for a contact, however frames and physics steps line up
    diary.m_StartAnew = true;
    hand.Host().SetPosition({5, 0});
    Frames(3);
    EXPECT_EQ(diary.Read(), "+bell +drum -bell -drum +drum ");
}

} // namespace game
