#include "engine/basics/errors.h"
#include "library/core/geometry/bayazit_decomposer.h"
#include "library/core/geometry/polygon_triangulator.h"
#include "library/core/geometry/polygon_utils.h"
#include "library/core/geometry/vectors.h"
#include "library/core/random.h"

#include <gtest/gtest.h>

#include <numeric>

namespace library {

using Points = std::vector<Vector2>;

static Points Square(float x, float y, float side = 1) {
    return {{x, y}, {x + side, y}, {x + side, y + side}, {x, y + side}};
}

TEST(PolygonUtils, TouchingPolygonsOverlap) {
    struct Case {
        Points other;
        bool boxes, polygons;
    };
    Points square = Square(0, 0);
    for (const Case& c : {Case{Square(1, 0), true, true},
                          {Square(1, 1), true, true},
                          {Square(1.1f, 0), false, false},
                          {{{1.6f, 0.5f}, {0.9f, 1.6f}, {1.6f, 1.6f}}, true, false},
                          {Square(0.2f, 0.2f, 0.5f), true, true}}) {
        EXPECT_EQ(PolygonUtils::BoundingBoxesOverlap(square, c.other), c.boxes);
        EXPECT_EQ(PolygonUtils::DoPolygonsOverlap(square, c.other), c.polygons);
        EXPECT_EQ(PolygonUtils::DoPolygonsOverlapOptimized(c.other, square), c.polygons);
    }
}

TEST(PolygonUtils, AMarginIsKeptFreeInsideTheEdges) {
    Points square = Square(0, 0, 2);
    EXPECT_TRUE(PolygonUtils::IsPointInsidePolygonWithMargin({0.4f, 1}, square, 0));
    EXPECT_FALSE(PolygonUtils::IsPointInsidePolygonWithMargin({0.4f, 1}, square, 0.5f));
    EXPECT_FALSE(PolygonUtils::IsPointInsidePolygon({2.1f, 1}, square));
    EXPECT_TRUE(PolygonUtils::IsPolygonContainedWithin(square, Square(0.6f, 0.6f), 0.3f));
    EXPECT_FALSE(PolygonUtils::IsPolygonContainedWithin(square, Square(0.2f, 0.6f), 0.3f));
    EXPECT_THROW(PolygonUtils::IsPolygonContainedWithin(square, Points(3), 0), ArgumentError);
    EXPECT_FLOAT_EQ(PolygonUtils::DistancePointToLineSegment({3, 4}, {0, 0}, {0, 0}), 5);
}

// A polygon without crossings: its corners lie in order around the middle.
static Points RandomStar(int corners) {
    Points star;
    for (int i = 0; i < corners; i++)
        star.push_back(Vectors::Rotate({Misc::Random(1.0f, 10.0f), 0},
                                       360.0f * static_cast<float>(i) / static_cast<float>(corners)));
    return star;
}

static float TrianglesArea(const std::vector<Vector3>& points, const std::vector<int>& indices) {
    float area = 0;
    for (size_t i = 0; i + 2 < indices.size(); i += 3) {
        auto at = [&](size_t k) { return points[static_cast<size_t>(indices[i + k])].XY(); };
        float part = Vectors::SignedArea2(Points{at(0), at(1), at(2)});
        EXPECT_GT(part, -1e-3f); // each winds as the polygon does
        area += part;
    }
    return area;
}

TEST(PolygonTriangulator, CoversThePolygonInItsWinding) {
    std::vector<Vector3> square{{0, 0}, {1, 0}, {1, 1}, {0, 1}}, triangle{{5, 0}, {6, 0}, {6, 6}};
    EXPECT_EQ(PolygonTriangulator2D(square).TriangulateCopy(), (std::vector<int>{3, 0, 1, 1, 2, 3}));
    EXPECT_EQ(PolygonTriangulator2D(triangle).TriangulateCopy(), (std::vector<int>{0, 1, 2}));
    Misc::RandomSeed(1);
    for (int i = 0; i < 200; i++) {
        Points star = RandomStar(3 + i % 30);
        std::vector<Vector3> points(star.begin(), star.end());
        auto indices = PolygonTriangulator2D(points).TriangulateCopy();
        EXPECT_EQ(indices.size(), (points.size() - 2) * 3);
        float area = Vectors::SignedArea2(star);
        EXPECT_NEAR(TrianglesArea(points, indices), area, area * 1e-3f);
    }
}

TEST(BayazitDecomposer, AConvexPolygonIsReturnedCounterClockwise) {
    Points square = Square(0, 0), clockwise(square.rbegin(), square.rend());
    for (const Points& given : {square, clockwise}) {
        auto pieces = BayazitDecomposer::ConvexPartition(given);
        ASSERT_EQ(pieces.size(), 1u);
        EXPECT_EQ(pieces[0], square);
    }
    EXPECT_TRUE(BayazitDecomposer::ConvexPartition({}).empty());
    EXPECT_EQ(BayazitDecomposer::ConvexPartition({{0, 0}, {2, 0}, {2, 1}, {1, 1}, {1, 2}, {0, 2}}).size(), 2u);
}

static bool IsConvex(const Points& piece) {
    for (size_t i = 0; i < piece.size(); i++) {
        Points corner{piece[i], piece[(i + 1) % piece.size()], piece[(i + 2) % piece.size()]};
        if (Vectors::SignedArea2(corner) < -1e-2f) return false;
    }
    return true;
}

TEST(BayazitDecomposer, SplitsSimplePolygonsIntoConvexPiecesThatCoverThem) {
    Misc::RandomSeed(2);
    for (int i = 0; i < 2000; i++) {
        Points star = RandomStar(3 + i % 30);
        float area = 0;
        for (const Points& piece : BayazitDecomposer::ConvexPartition(star)) {
            EXPECT_TRUE(IsConvex(piece)) << i;
            area += Vectors::SignedArea2(piece);
        }
        EXPECT_NEAR(area, Vectors::SignedArea2(star), area * 1e-3f) << i;
    }
}

// A polygon that can't be split must throw an ordinary error.
TEST(BayazitDecomposer, TerminatesOnSelfIntersectingPolygons) {
    EXPECT_THROW(BayazitDecomposer::ConvexPartition({{3, 4}, {0, 1}, {4, 3}, {2, 3}}), InvalidOperationError);
    Misc::RandomSeed(3);
    for (int i = 0; i < 3000; i++) {
        Points points(static_cast<size_t>(3 + i % 8));
        for (Vector2& point : points)
            point = {static_cast<float>(Misc::RandomL(5)), static_cast<float>(Misc::RandomL(5))};
        try {
            BayazitDecomposer::ConvexPartition(points);
        } catch (const InvalidOperationError&) {
        }
    }
}

} // namespace library
