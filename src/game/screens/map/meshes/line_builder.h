#pragma once

#include "game/screens/map/meshes/map_mesh_builder.h"

#include <span>

namespace game {

// Builds a ribbon, such as a path or a river, along a smooth curve through its children. With five or more of them, the
// first and the last only shape the curve.
class LineBuilder final : public MapMeshBuilder {
public:
    void Build() override { BuildMesh(BuildHermite(), {0, 0}, {1, 1}); }
    std::vector<Vector3> BuildHermite() const;
    void BuildMesh(std::span<const Vector3> points, Vector2 minUv, Vector2 maxUv);
    // Measures each segment in x and y, and returns their sum.
    float CalcDistances(std::span<const Vector3> points);
    void Fields(FieldList&) override;

private:
    Vector2 OffsetAt(std::span<const Vector3> points, size_t index) const;

    float m_Tension = 0, m_Bias = 0;
    int m_HermitePointsCount = 8; // for each piece of the curve
    float m_UvPositionX = 0;      // u at the start
    float m_UvStepXMul = 1;       // u for each unit of length
    Color m_Color;
    float m_Width = 0.1f; // to each side
    bool m_AutoRebuildInEditor = false;
    std::vector<float> m_AllDistances;
};

} // namespace game
