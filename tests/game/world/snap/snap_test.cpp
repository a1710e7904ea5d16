#include "game/world/snap/snapper_holder.h"

#include "game/world/objects/behaviour_model_base.h"
#include "game/world/physics/physics_shapes.h"
#include "game/world/registry/object_registries.h"
#include "game/world/snap/snapper.h"
#include "game/world_test.h"
#include "library/core/log.h"

namespace game {

class Snapping : public WorldTest {
protected:
    void SetUp() override {
        WorldTest::SetUp();
        Enter();
    }
    static SnapperHolder& Shelf() { return *Find("Floor0/Shelf (1)").Get<SnapperHolder>(); }
    static Snapper& Toy(const char* key = "Ball") { return *Put(key, {-2, 0}).Get<Snapper>(); }
    static std::string SpotOf(const Snapper& snapper) { return snapper.Host().Parent()->Name(); }
    // Drags the object from where it lies to `to`.
    static void Bring(Snapper& snapper, Vector2 to) {
        Drag(0, snapper.Host().Position().XY(), to);
        Settle();
    }
};

TEST_F(Snapping, AnObjectReleasedOverAShelfSnapsToTheNearestFreeSpot) {
    Snapper &first = Toy(), &second = Toy("Cube"), &third = Toy(), &fourth = Toy(), &basket = Toy("Basket");
    Frames(1);             // they are drawn, the last one in front
    Bring(basket, {0, 2}); // not on that shelf's list
    EXPECT_EQ(basket.GetSnapperHolder(), nullptr);
    Bring(fourth, {0.9f, 2.2f});
    Bring(third, {0.9f, 2.2f});
    Bring(second, {0.9f, 2.2f});
    EXPECT_EQ(SpotOf(fourth) + SpotOf(third) + SpotOf(second), "RightMiddleLeft");
    EXPECT_EQ(ModelOf(*fourth.Get<DynamicObject>()), "IdleAfterSnap");
    EXPECT_EQ(Shelf().SnappedCount.value(), 3);

    Bring(first, {0, 2}); // full
    EXPECT_EQ(first.GetSnapperHolder(), nullptr);
    EXPECT_EQ(ModelOf(*first.Get<DynamicObject>()), "IdleGround");

    Bring(third, {4, -3}); // and out again
    EXPECT_EQ(third.GetSnapperHolder(), nullptr);
    EXPECT_EQ(Shelf().SnappedCount.value(), 2);
    Bring(first, {0, 2});
    EXPECT_EQ(SpotOf(first), "Middle");
    EXPECT_EQ(console.Errors(), 0);
}

TEST_F(Snapping, ABlockerInFrontHidesAShelf) {
    struct Case {
        PhysicsBodyType type;
        float z;
        bool hides;
    };
    for (Case now :
         {Case{PhysicsBodyType::InteractionBlock, 20, true}, Case{PhysicsBodyType::InteractionBlock, 35, false},
          Case{PhysicsBodyType::InteractionBlockInvertDirection, 30, true},
          Case{PhysicsBodyType::InteractionBlockInvertDirection, 31, false}}) {
        auto& door = World::Create("Door", &Find("Floor0")).Add<PhysicsSingleCircle>();
        door.Host().SetPosition({0, 2, now.z});
        door.SetBodyType(now.type);
        door.SetRadius(1);
        door.PostLoad();
        Snapper& ball = Toy();
        Bring(ball, {0, 2});
        EXPECT_EQ(ball.GetSnapperHolder() == nullptr, now.hides) << ToText(now.type) << " " << now.z;
        World::DestroyNow(&door.Host());
        Shelf().ReleaseForced();
        Settle();
        EXPECT_EQ(Shelf().SnappedCount.value(), 0);
        EXPECT_EQ(ModelOf(*ball.Get<DynamicObject>()), "IdleGround");
        World::DestroyNow(&ball.Host());
    }
}

TEST_F(Snapping, FastSnapCompletesImmediatelyOrNotAtAll) {
    for (const char* spot : {"Middle", "Left", "Right"}) { // the nearest each time
        Snapper& ball = Toy();
        ball.Host().SetPosition({0, 2});
        if (std::string(spot) != "Middle") ball.Host().SetPosition({spot[0] == 'L' ? -1.0f : 1.0f, 2});
        Shelf().FastSnap(ball);
        EXPECT_EQ(SpotOf(ball), spot);
        EXPECT_EQ(ball.Host().LocalPosition(), Vector3());
        EXPECT_EQ(ModelOf(*ball.Get<DynamicObject>()), "IdleAfterSnap");
    }
    Snapper& late = Toy();
    Vector3 place = late.Host().Position();
    Shelf().FastSnap(late);
    EXPECT_EQ(late.Host().Position(), place);
    EXPECT_EQ(late.GetSnapperHolder(), nullptr);
    EXPECT_EQ(console.Count("SnapperHolder. Snap index -1"), 2);
}

TEST_F(Snapping, NothingGoesIntoItselfOrIntoTwoHolders) {
    Snapper &basket = Toy("Basket"), &ball = Toy();
    auto& inside = *basket.Get<SnapperHolder>();
    basket.Host().SetName("Ball%1_99"); // as if it were on the list
    EXPECT_FALSE(inside.CanSnap(basket));
    EXPECT_TRUE(inside.CanSnap(ball));
    inside.FastSnap(ball);
    EXPECT_FALSE(Shelf().CanSnap(ball));
}

// The world doesn't save the positions of fixed objects, but this one moves from holder to holder.
TEST_F(Snapping, AFixedObjectIsRestoredToItsHolder) {
    auto key = [] {
        return Ref(Find("Registers").Get<StaticObjectsRegistrator>()->GetObjectByKey("Key"))->Get<Snapper>();
    };
    Shelf().FastSnap(*key());
    std::string spot = SpotOf(*key());
    Leave();
    Enter();
    EXPECT_EQ(key()->GetSnapperHolder(), &Shelf());
    EXPECT_EQ(SpotOf(*key()), spot);
    EXPECT_EQ(console.Errors(), 0);
}

TEST_F(Snapping, ADestroyedHolderDoesNotKeepTheWorldFromBeingSaved) {
    Snapper& ball = Toy();
    Down(0, ball.Host().Position().XY());
    Move(0, {0.3f, 2.2f});
    Frames(30);
    Up(0);
    ASSERT_EQ(ModelOf(*ball.Get<DynamicObject>()), "Snap");
    World::DestroyNow(&Shelf());
    Save();
    EXPECT_EQ(StoredData().DynamicObjects.size(), 2u);
    EXPECT_EQ(ModelOf(*ball.Get<DynamicObject>()), "IdleAfterSnap");
    EXPECT_EQ(console.Errors(), 0);
}

} // namespace game
