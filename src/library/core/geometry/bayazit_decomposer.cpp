#include "library/core/geometry/bayazit_decomposer.h"

#include "engine/basics/errors.h"
#include "library/core/geometry/vectors.h"

#include <limits>
#include <optional>

// Mark Bayazit's algorithm. A reflex corner is one where the outline turns the wrong way; each cut begins at one. Both
// of its sides are extended into the polygon: where they hit the outline limits the corners at which the cut may end.
namespace library {

namespace {

using Points = std::vector<Vector2>;

// Returns twice the triangle's signed area, positive if it turns left.
float Area(Vector2 a, Vector2 b, Vector2 c) { return a.x * (b.y - c.y) + b.x * (c.y - a.y) + c.x * (a.y - b.y); }
bool Left(Vector2 a, Vector2 b, Vector2 c) { return Area(a, b, c) > 0; }
bool LeftOn(Vector2 a, Vector2 b, Vector2 c) { return Area(a, b, c) >= 0; }
bool Right(Vector2 a, Vector2 b, Vector2 c) { return Area(a, b, c) < 0; }
bool RightOn(Vector2 a, Vector2 b, Vector2 c) { return Area(a, b, c) <= 0; }

// Intersects the infinite lines through both pairs of points. Returns (0, 0) if they are parallel.
Vector2 LineIntersection(Vector2 p1, Vector2 p2, Vector2 q1, Vector2 q2) {
    float a1 = p2.y - p1.y, b1 = p1.x - p2.x, c1 = a1 * p1.x + b1 * p1.y;
    float a2 = q2.y - q1.y, b2 = q1.x - q2.x, c2 = a2 * q1.x + b2 * q1.y;
    float parallel = a1 * b2 - a2 * b1;
    if (parallel == 0) return {};
    return {(b2 * c1 - b1 * c2) / parallel, (a1 * c2 - a2 * c1) / parallel};
}

// Returns whether the segments cross, not counting their end points.
bool ProperlyCross(Vector2 a0, Vector2 a1, Vector2 b0, Vector2 b1) {
    if (a0 == b0 || a0 == b1 || a1 == b0 || a1 == b1) return false;
    Vector2 a = a1 - a0, b = b1 - b0, between = a0 - b0;
    float parallel = a.x * b.y - a.y * b.x;
    if (parallel == 0) return false;
    float alongA = (b.x * between.y - b.y * between.x) / parallel;
    float alongB = (a.x * between.y - a.y * between.x) / parallel;
    return alongA > 0 && alongA < 1 && alongB > 0 && alongB < 1;
}

// The point where a side, extended into the polygon, first hits the outline.
struct Hit {
    float distance2 = std::numeric_limits<float>::max();
    Vector2 point;
    int index = 0; // of the edge's corner that lies on the cut's side
};

struct Pieces {
    Points first, second;
};

class Outline {
public:
    explicit Outline(const Points& points)
        : m_Points(points)
        , m_Count(static_cast<int>(points.size())) {}

    // Returns nullopt if the outline is convex.
    std::optional<Pieces> Split() const {
        for (int i = 0; i < m_Count; i++)
            if (IsReflex(i)) return SplitAt(i);
        return {};
    }

private:
    Vector2 At(int i) const { return m_Points[static_cast<size_t>((i + m_Count) % m_Count)]; }
    bool IsReflex(int i) const { return Right(At(i - 1), At(i), At(i + 1)); }
    float SquaredDistance(int i, Vector2 to) const { return (At(i) - to).SquaredLength(); }
    // Copies the corners from `from` to `to`, wrapping around.
    Points Copy(int from, int to) const;
    Pieces SplitAt(int i) const;
    void DrawOutSides(int i, Hit& lower, Hit& upper) const;
    int BestCorner(int i, int from, int to) const;
    float Score(int i, int j) const;
    bool LiesBehind(int i, int j) const;
    bool CanSee(int i, int j) const;

    const Points& m_Points;
    int m_Count;
};

Points Outline::Copy(int from, int to) const {
    Points copy;
    for (int i = from; i <= (to < from ? to + m_Count : to); i++) copy.push_back(At(i));
    return copy;
}

Pieces Outline::SplitAt(int i) const {
    Hit lower, upper;
    DrawOutSides(i, lower, upper);
    if (lower.index == (upper.index + 1) % m_Count) { // both hit one edge: the cut ends at a new corner on it
        Pieces pieces{Copy(i, upper.index), Copy(lower.index, i)};
        Vector2 between = (lower.point + upper.point) / 2;
        pieces.first.push_back(between);
        pieces.second.push_back(between);
        return pieces;
    }
    int to = upper.index < lower.index ? upper.index + m_Count : upper.index;
    int best = BestCorner(i, lower.index, to) % m_Count;
    return {Copy(i, best), Copy(best, i)};
}

void Outline::DrawOutSides(int i, Hit& lower, Hit& upper) const {
    auto keepNearest = [&](Hit& hit, Vector2 point, int index) {
        float distance2 = SquaredDistance(i, point);
        if (distance2 < hit.distance2) hit = {distance2, point, index};
    };
    Vector2 before = At(i - 1), corner = At(i), after = At(i + 1);
    for (int j = 0; j < m_Count; j++) {
        if (Left(before, corner, At(j)) && RightOn(before, corner, At(j - 1))) {
            Vector2 point = LineIntersection(before, corner, At(j), At(j - 1));
            if (Right(after, corner, point)) keepNearest(lower, point, j);
        }
        if (Left(after, corner, At(j + 1)) && RightOn(after, corner, At(j))) {
            Vector2 point = LineIntersection(after, corner, At(j), At(j + 1));
            if (Left(before, corner, point)) keepNearest(upper, point, j);
        }
    }
}

int Outline::BestCorner(int i, int from, int to) const {
    int best = from;
    float highest = 0;
    for (int j = from; j <= to; j++) {
        float score = CanSee(i, j % m_Count) ? Score(i, j) : 0;
        if (score > highest) {
            best = j;
            highest = score;
        }
    }
    return best;
}

// Scores a cut. Prefers near corners, and cuts that also resolve another reflex corner.
float Outline::Score(int i, int j) const {
    float nearness = 1 / (SquaredDistance(i, At(j)) + 1);
    if (!IsReflex(j)) return nearness + 1;
    bool resolvesBoth = RightOn(At(j - 1), At(j), At(i)) && LeftOn(At(j + 1), At(j), At(i));
    return nearness + (resolvesBoth ? 3 : 2);
}

// Returns whether the segment from i to j leaves the polygon right at i.
bool Outline::LiesBehind(int i, int j) const {
    Vector2 before = At(i - 1), corner = At(i), after = At(i + 1), to = At(j);
    return IsReflex(i) ? LeftOn(corner, before, to) && RightOn(corner, after, to)
                       : RightOn(corner, after, to) || LeftOn(corner, before, to);
}

bool Outline::CanSee(int i, int j) const {
    if (LiesBehind(i, j) || LiesBehind(j, i)) return false;
    for (int k = 0; k < m_Count; k++) {
        int next = (k + 1) % m_Count;
        if (k == i || k == j || next == i || next == j) continue;
        if (ProperlyCross(At(i), At(j), At(k), At(next))) return false;
    }
    return true;
}

} // namespace

std::vector<Points> BayazitDecomposer::ConvexPartition(Points vertices) {
    std::vector<Points> convex, open;
    if (!vertices.empty()) open.push_back(std::move(vertices));
    while (!open.empty()) {
        Points outline = std::move(open.back());
        open.pop_back();
        if (outline.size() >= 3 && Vectors::SignedArea2(outline) <= 0) std::ranges::reverse(outline);
        auto pieces = Outline(outline).Split();
        if (!pieces) {
            convex.push_back(std::move(outline));
            continue;
        }
        if (std::max(pieces->first.size(), pieces->second.size()) >= outline.size())
            throw InvalidOperationError("the polygon can't be split: it crosses or touches itself");
        open.push_back(std::move(pieces->second));
        open.push_back(std::move(pieces->first));
    }
    return convex;
}

} // namespace library
