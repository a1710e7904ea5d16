#pragma once

#include "engine/maths/vectors.h"
#include "layers.h"

#include <span>
#include <vector>

namespace library {

// Triangulates a simple polygon by ear clipping, keeping its winding. Ignores z. Main thread only: all triangulators
// share their buffers, so that they allocate nothing once those have grown.
class PolygonTriangulator2D {
public:
    // The points must outlive the triangulator.
    explicit PolygonTriangulator2D(std::span<const Vector3> points)
        : m_Points(points) {}

    // Returns three point indices per triangle; the last triangles are missing if the polygon crosses itself. The
    // result is valid until the next call on any triangulator.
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
    static inline std::vector<int> m_V; // the polygon's remaining vertices
    static inline std::vector<int> m_Indices;
};

} // namespace library
