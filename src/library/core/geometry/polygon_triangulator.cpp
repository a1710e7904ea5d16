/*
 * Cuts a polygon into triangles by removing one corner after another. Triangulate fills m_V with
 * the point indices and looks for a corner whose triangle can go, which CutOff then moves to
 * m_Indices. Turn and the tests take positions in m_V, not point indices, and these shift with
 * each cut.
 */
#include "library/core/geometry/polygon_triangulator.h"

namespace library {

std::span<const int> PolygonTriangulator2D::Triangulate() {
    m_Indices.clear();
    m_V.clear();
    for (size_t i = 0; i < m_Points.size(); i++) m_V.push_back(static_cast<int>(i));
    for (bool found = true; found && m_V.size() > 3;) {
        bool windsLeft = IsCounterClockwise();
        size_t ear = 0;
        while (ear < m_V.size() && ((TurnAt(ear) > 0) != windsLeft || !IsEmpty(ear))) ear++;
        found = ear < m_V.size();
        if (found) CutOff(ear);
    }
    // Adds nothing if there were fewer than three points or the search for an ear failed.
    if (m_V.size() == 3) m_Indices.insert(m_Indices.end(), m_V.begin(), m_V.end());
    return m_Indices;
}

std::vector<int> PolygonTriangulator2D::TriangulateCopy() {
    // Copies out of the shared buffer, so the result survives later calls.
    auto indices = Triangulate();
    return {indices.begin(), indices.end()};
}

// Returns twice the triangle's signed area, positive if it turns left.
float PolygonTriangulator2D::Turn(size_t i, size_t j, size_t k) const {
    auto at = [this](size_t v) { return m_Points[static_cast<size_t>(m_V[v])]; };
    Vector3 p = at(i), q = at(j), r = at(k);
    return p.x * (q.y - r.y) + q.x * (r.y - p.y) + r.x * (p.y - q.y);
}

// Reads the winding from the turn at the lowest point.
bool PolygonTriangulator2D::IsCounterClockwise() const {
    auto height = [this](int point) { return m_Points[static_cast<size_t>(point)].y; };
    return TurnAt(static_cast<size_t>(std::ranges::min_element(m_V, {}, height) - m_V.begin())) > 0;
}

// Tests an ear for points inside it. Points on its edges don't count.
bool PolygonTriangulator2D::IsEmpty(size_t v) const {
    size_t a = Previous(v), c = Next(v);
    auto sign = [](float turn) { return (turn > 0) - (turn < 0); };
    // A point is inside if it lies on the triangle's side of all three edges. A flat corner gives
    // 0 and so counts as empty.
    int way = sign(Turn(v, a, c));
    for (size_t i = 0; i < m_V.size(); i++) {
        if (i == a || i == v || i == c) continue;
        if (sign(Turn(v, a, i)) * way > 0 && sign(Turn(a, c, i)) * way > 0 && sign(Turn(c, v, i)) * way > 0)
            return false;
    }
    return true;
}

void PolygonTriangulator2D::CutOff(size_t v) {
    // Must come before the erase, which shifts the positions. Cutting corner 0 of a square adds 3,
    // 0, 1 and leaves 1, 2, 3.
    for (size_t corner : {Previous(v), v, Next(v)}) m_Indices.push_back(m_V[corner]);
    m_V.erase(m_V.begin() + static_cast<std::ptrdiff_t>(v));
}

} // namespace library
