/*
 * Checks how an object's local position, angles and scale combine with those of its parents, and
 * how they are recomputed when the parent changes. Results are compared as world axes and origins
 * or as single vectors, with a small tolerance for rounding. Mirrored parents, with a negative
 * scale on x, appear in several tests because a sign is easily lost there.
 */
#include "engine/objects/world.h"

#include <gtest/gtest.h>

namespace engine {

class Place : public testing::Test {
protected:
    void TearDown() override { World::Clear(); }
};

static void ExpectNear(Vector3 a, Vector3 b) {
    EXPECT_NEAR(a.x, b.x, 1e-3f);
    EXPECT_NEAR(a.y, b.y, 1e-3f);
    EXPECT_NEAR(a.z, b.z, 1e-3f);
}

TEST_F(Place, AnglesReadBackAsTheSameRotationWithinAFullCircle) {
    SceneObject& object = World::Create("a");
    object.SetLocalAngles({0, 0, -20});
    ExpectNear(object.LocalAngles(), {0, 0, 340});
    // Different angles can describe the same rotation, above all at an x of 90, where turns about
    // y and z coincide. The test therefore compares rotated axes and not the angles.
    for (Vector3 angles : {Vector3(30, 40, 50), Vector3(-30, 170, -10), Vector3(90, 20, 0), Vector3(10, 0, 0)}) {
        object.SetLocalAngles(angles);
        Quaternion again = Quaternion::FromAngles(object.LocalAngles());
        for (Vector3 axis : {Vector3(1, 0, 0), Vector3(0, 1, 0), Vector3(0, 0, 1)})
            ExpectNear(again * axis, object.LocalRotation() * axis);
    }
}

TEST_F(Place, WorldScaleKeepsItsSignsBelowAMirroredParent) {
    SceneObject& parent = World::Create("parent");
    parent.SetLocalScale({-1, 1, 1});
    SceneObject& child = World::Create("child", &parent);
    child.SetLocalScale({2, 3, 1});
    ExpectNear(child.Scale(), {-2, 3, 1});
}

TEST_F(Place, ReparentingBetweenMirroredRotatedParentsKeepsTheWorldTransform) {
    SceneObject& one = World::Create("one");
    one.SetLocalPosition({3, 1, 0});
    one.SetLocalAngles({0, 0, 30});
    one.SetLocalScale({-2, 2, 1});
    SceneObject& two = World::Create("two", &one);
    two.SetLocalAngles({0, 0, 45});
    // Both parents scale x and y by equal amounts, apart from the sign. Unequal amounts above a
    // rotated child would cause a shear, which position, angles and scale can't express.
    two.SetLocalScale({0.5f, 0.5f, 1});
    SceneObject& thing = World::Create("thing");
    thing.SetLocalPosition({-1, 2, 0.5f});
    thing.SetLocalAngles({0, 0, 70});
    thing.SetLocalScale({1, 2, 1});
    Matrix before = thing.ToWorld();
    // Goes below a parent, deeper, out to the top and back in. The cast gives the list a single
    // element type.
    for (SceneObject* parent : {&one, &two, static_cast<SceneObject*>(nullptr), &two}) {
        thing.SetParent(parent);
        const Matrix& now = thing.ToWorld();
        ExpectNear(now.x, before.x);
        ExpectNear(now.y, before.y);
        ExpectNear(now.origin, before.origin);
    }
}

TEST_F(Place, ACopyCanKeepItsOriginalsWorldTransform) {
    SceneObject& original = World::Create("original");
    original.SetLocalPosition({1, 2, 3});
    original.SetLocalAngles({0, 0, 40});
    original.SetLocalScale({2, 3, 1});
    SceneObject& parent = World::Create("parent");
    parent.SetLocalPosition({5, 0, 0});
    parent.SetLocalAngles({0, 0, 40});
    parent.SetLocalScale({-2, 4, 1});
    // Parent and original are both turned by 40 degrees, so an exact answer exists despite the
    // unequal scale: for example no local turn and a local scale of 2 / -2 = -1 and 3 / 4 = 0.75.
    const Matrix &copy = World::Copy(original, &parent, Keep::World).ToWorld(), &wanted = original.ToWorld();
    ExpectNear(copy.x, wanted.x);
    ExpectNear(copy.y, wanted.y);
    ExpectNear(copy.origin, wanted.origin);
}

// With a cost that doubles at each level, this would never return.
TEST_F(Place, RotationAndScaleWorkAtAnyDepth) {
    SceneObject* object = nullptr;
    for (int level = 0; level < 100; level++) {
        object = &World::Create("link", object);
        // The turns add up over the levels: 100 * 0.5 = 50 degrees.
        object->SetLocalAngles({0, 0, 0.5f});
    }
    object->SetLocalScale({2, 3, 1});
    ExpectNear(object->Angles(), {0, 0, 50});
    ExpectNear(object->Scale(), {2, 3, 1});
}

} // namespace engine
