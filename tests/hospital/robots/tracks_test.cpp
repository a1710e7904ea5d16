#include "hospital/robots/tracks.h"

#include "engine/data/resources.h"
#include "folders.h"
#include "game/world/physics/physics_shapes.h"
#include "game/world_test.h"
#include "hospital/robots/robot_behaviour_model.h"
#include "library/core/geometry/geometry.h"

namespace hospital {

namespace {
// Glides over the bay's track, and then rests.
template <class Base>
class Glider final : public Base {
    Refs<SceneObject> GetTrack() const override { return World::FindFirst<RobotHomeWithTrack>()->GetTrack(); }
    std::shared_ptr<PlacementModelBase> Finalizing() override {
        return this->GetParent()->CreatePlacementModel("TrackIdle", "");
    }
};

class Resting final : public AutomaticsTrackIdlePlacementModel {
    float GetIdleTime() const override { return 1; }
    void IdleEnd() override { GetParent()->CreatePlacementModel("HomeIdle", ""); }
};
} // namespace

// The bay's track: (1, -4), (2, -4), up a ramp to (3, -3), and on to (4, -3).
class RobotTracks : public WorldTest {
protected:
    void SetUp() override {
        Open({ContentFolder(), TestsFolder() / "hospital/robots/content"});
        Enter();
        World::Copy(*Resources::LoadTemplate("Bay")).SetName("BloodBotHome");
        robot = Put("BloodBot", {0, -2}).Get<RobotBehaviourModel>();
        Settle();
        robot->Add("Track", Creates<RobotHomeTrackPlacementModel>());
        robot->Add("TrackIn", Creates<Glider<AutomaticsTrackInPlacementModel>>());
        robot->Add("TrackOut", Creates<Glider<AutomaticsTrackOutPlacementModel>>());
        robot->Add("TrackIdle", Creates<Resting>());
    }
    bool Reaches(const std::string& model) {
        for (int frame = 0; frame < 1200 && robot->GetCurModelType() != model; frame++) Frames(1);
        return robot->GetCurModelType() == model;
    }
    float DistanceTo(Vector2 point) const { return Distance(robot->Host().Position().XY(), point); }

    Ref<RobotBehaviourModel> robot;
};

TEST_F(RobotTracks, ARobotWalksToTheTrackAndClimbsToItsEnd) {
    robot->CreatePlacementModel("Track", "");
    ASSERT_TRUE(Reaches("HomeIdle"));
    EXPECT_LT(DistanceTo({4, -3}), 0.01f);
    EXPECT_EQ(robot->Host().Parent()->Name(), "End");
}

TEST_F(RobotTracks, ASaveDuringTheClimbPutsTheRobotOnTheGroundToTryAgain) {
    robot->CreatePlacementModel("Track", "");
    for (int frame = 0; frame < 1200 && DistanceTo({2.5f, -3.5f}) > 0.1f; frame++) Frames(1);
    ASSERT_LT(DistanceTo({2.5f, -3.5f}), 0.1f);
    robot->InstantFinalization();
    Vector2 landed = robot->Host().Position().XY();
    Settle();
    EXPECT_LT(DistanceTo(landed), 0.01f) << "it waits";
    EXPECT_EQ(robot->Host().LocalAngles().z, 0);
    ASSERT_TRUE(Reaches("HomeIdle"));
    EXPECT_LT(DistanceTo({4, -3}), 0.01f);
}

TEST_F(RobotTracks, GlidesEndAtTheirLastPoint) {
    for (auto [model, end] : {std::pair{"TrackIn", Vector2(4, -3)}, {"TrackOut", Vector2(1, -4)}}) {
        robot->CreatePlacementModel(model, "");
        ASSERT_TRUE(Reaches("TrackIdle")) << model;
        EXPECT_LT(DistanceTo(end), 0.01f) << model;
        EXPECT_TRUE(Reaches("HomeIdle")) << model;
    }
    robot->CreatePlacementModel("TrackIn", "");
    robot->InstantFinalization();
    EXPECT_LT(DistanceTo({4, -3}), 0.01f);
}

TEST_F(RobotTracks, TheHolderLaysAnObjectAlongTheNearestSegment) {
    auto& holder = *World::FindFirst<RobotHomeSnapperHolder>();
    EXPECT_EQ(holder.Host().All<PhysicsCapsule>(In::Object).size(), 2u);
    DynamicObject& bottle = Put("BloodBottle", {-2, -2});
    bottle.Host().SetPosition({2, -3, 0});
    holder.Snap(*bottle.Get<Snapper>());
    Settle();
    EXPECT_LT(Distance(PlaceOf(bottle), Vector2(2.5f, -3.5f)), 0.3f);
    EXPECT_NEAR(Geometry::ValidateAngle(bottle.Host().LocalAngles().z), 45, 0.1f);
}

TEST(GeometryAngles, AreNeverNegative) {
    EXPECT_NEAR(Geometry::Angle({-1, 0}), 270, 0.001f);
    EXPECT_NEAR(Geometry::Angle({1, 0}), 90, 0.001f);
}

} // namespace hospital
