#pragma once

#include "engine/maths/vectors.h"
#include "layers.h"

#include <span>
#include <vector>

namespace library {

// Cuts a simple polygon into triangles that wind as it does, by taking off one ear after another. Only x and y count.
// Main thread only: all triangulators share their working memory, so that they allocate nothing once it has grown.
class PolygonTriangulator2D {
public:
    // The points must outlive it.
    explicit PolygonTriangulator2D(std::span<const Vector3> points)
        : m_Points(points) {}

    // Three indices of points for each triangle; the last ones are missing when the polygon crosses itself. Good until
    // the next triangulation by any of them.
    std::span<const int> Triangulate();
    std::vector<int> TriangulateCopy();

private:
    size_t Next(size_t v) const { return v + 1 < m_V.size() ? v + 1 : 0; }
    size_t Previous(size_t v) const { return v ? v - 1 : m_V.size() - 1; }
    float Turn(size_t i, size_t j, size_t k) const;
    float TurnAt(size_t v) const { return Turn(Previous(v), v, Next(v)); }
    bool IsCounterClockwise() const;
    bool IsEmpty(size_t v) const;
    void CutOff(size_t v);

    std::span<const Vector3> m_Points;
    static inline std::vector<int> m_V; // what is left of the polygon
    static inline std::vector<int> m_Indices;
};

} // namespace library
