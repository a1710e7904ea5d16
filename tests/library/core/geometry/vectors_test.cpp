#include "library/core/geometry/vectors.h"

#include "library/core/geometry/hermite.h"
#include "library/core/geometry/random_motion.h"
#include "library/core/geometry/segments.h"
#include "library/core/random.h"

#include <gtest/gtest.h>

namespace library {

TEST(Vectors, AnglesWrap) {
    struct Case {
        float angle, to360, to180;
    };
    for (Case c : {Case{-90, 270, -90},
                   {270, 270, -90},
                   {180, 180, 180},
                   {-180, 180, 180},
                   {-360, 360, 0},
                   {720, 0, 0},
                   {360, 360, 0},
                   {-450, 270, -90}}) {
        EXPECT_FLOAT_EQ(Vectors::ValidateAngle(c.angle), c.to360) << c.angle;
        EXPECT_FLOAT_EQ(Vectors::ValidateAngle180(c.angle), c.to180) << c.angle;
    }
}

TEST(Vectors, TheShorterTurnIsTaken) {
    struct Case {
        float from, to, turn;
    };
    for (Case c : {Case{350, 10, 20}, {10, 350, -20}, {0, 180, 180}, {180, 0, -180}, {10, 370, 0}, {-10, 10, 20}})
        EXPECT_FLOAT_EQ(Vectors::GetAngleDifference(c.from, c.to), c.turn) << c.from << " " << c.to;
}

TEST(Vectors, BearingsLengthsAndWinding) {
    EXPECT_FLOAT_EQ(Vectors::Angle({0, 1}), 0);
    EXPECT_FLOAT_EQ(Vectors::Angle(1, 0), 90);
    EXPECT_FLOAT_EQ(Vectors::Angle({-1, 0}), -90);
    EXPECT_EQ(Vectors::Rotate({1, 0}, 90), Vector2(0, 1));
    EXPECT_EQ(Vectors::LimitVector(Vector2{6, 8}, 5), Vector2(3, 4));
    EXPECT_EQ(Vectors::LimitVector(Vector3{3, 4}, 5), Vector3(3, 4));
    std::vector<Vector2> square{{0, 0}, {0, 1}, {1, 1}, {1, 0}};
    EXPECT_TRUE(Vectors::IsCW(square));
    std::ranges::reverse(square);
    EXPECT_FALSE(Vectors::IsCW(square));
    EXPECT_FALSE(Vectors::IsCW(std::vector<Vector3>()));
    Vector3 closest;
    EXPECT_FALSE(ClosestPointToLineSegment({5, 5}, {0, 0}, {4, 0}, closest));
    EXPECT_EQ(closest, Vector3(4, 0));
    EXPECT_TRUE(ClosestPointToLineSegment({4, 5}, {0, 0}, {4, 0}, closest));
}

TEST(Segments, TheNearestPointOfASegment) {
    auto beyond = Segments::PointDistanceToSegment({0, 0}, {10, 0}, {-5, 3});
    EXPECT_EQ(beyond.Position, Vector2(0, 0));
    EXPECT_FLOAT_EQ(beyond.Distance, std::sqrt(34.0f));
    EXPECT_FLOAT_EQ(beyond.Proc, -0.5f);
    auto point = Segments::PointDistanceToSegmentSqr({1, 1}, {1, 1}, {1, 3});
    EXPECT_EQ(point.Position, Vector2(1, 1));
    EXPECT_FLOAT_EQ(point.Distance, 4);
    EXPECT_EQ(point.Proc, 0);
}

TEST(Segments, CrossingAndTouchingSegmentsIntersectButParallelOnesDont) {
    struct Case {
        Vector2 a, b, c, d;
        bool meet;
        Vector2 at;
    };
    for (const Case& c : {Case{{0, 0}, {2, 2}, {0, 2}, {2, 0}, true, {1, 1}},
                          {{0, 0}, {2, 0}, {2, 0}, {2, 5}, true, {2, 0}},
                          {{0, 0}, {2, 0}, {1, 0}, {3, 0}, false, {}},
                          {{0, 0}, {2, 0}, {3, -1}, {3, 1}, false, {}}}) {
        auto result = Segments::SegmentToSegmentIntersection(c.a, c.b, c.c, c.d);
        EXPECT_EQ(result.Intersects, c.meet);
        EXPECT_EQ(result.Position, c.at);
    }
    for (Vector2 inside : {Vector2{0, 0}, {1, 0}, {0.5f, 0.5f}}) {
        EXPECT_TRUE(Segments::PointInTriangle(inside, {0, 0}, {2, 0}, {0, 2}));
        EXPECT_TRUE(Segments::PointInTriangle(inside, {0, 0}, {0, 2}, {2, 0}));
    }
    EXPECT_FALSE(Segments::PointInTriangle({1.1f, 1}, {0, 0}, {2, 0}, {0, 2}));
}

TEST(Hermite, GoesThroughTheMiddlePointsAndAroundTheLoop) {
    std::vector<Vector3> points{{0, 0}, {1, 0}, {1, 1}, {0, 1}};
    EXPECT_EQ(Hermite::Hermite3D(points, 0, 0, 0.05f, 0.5f), points[1]);
    EXPECT_EQ(Hermite::Hermite3D(points, 0, 1, 0.05f, 0.5f), points[2]);
    EXPECT_EQ(Hermite::Hermite3DLoop(points, 3, 1, 0, 0), points[1]);
    EXPECT_FLOAT_EQ(Hermite::Hermite0123(0, 1, 2, 3, 0.25f, 0, 0), 1.25f);
    EXPECT_FLOAT_EQ(Hermite::Hermite0123(0, 0, 1, 0, 0.5f, 1, 0), 0.5f);
}

TEST(RandomMotion, StaysNearItsBoundsAndMovesSmoothly) {
    Misc::RandomSeed(5);
    RandomHermite height(1, 2);
    RandomSinus sway(-3, 5, 0.5f);
    float lastHeight = height.GetPosition(), lastSway = sway.GetPosition();
    for (int i = 0; i < 2000; i++) {
        height.AddTime(0.02f), sway.AddTime(0.02f);
        EXPECT_NEAR(height.GetPosition(), lastHeight, 0.1f);
        EXPECT_NEAR(sway.GetPosition(), lastSway, 0.2f);
        lastHeight = height.GetPosition(), lastSway = sway.GetPosition();
        ASSERT_TRUE(lastHeight > -0.5f && lastHeight < 1.5f);
        ASSERT_TRUE(lastSway >= -3 && lastSway <= 5);
    }
}

} // namespace library
