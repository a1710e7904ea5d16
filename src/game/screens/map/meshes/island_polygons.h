#pragma once

#include "game/screens/map/meshes/map_mesh_builder.h"
#include "library/core/meshes/transform_polygon_rounder_ex.h"

namespace game {

// Fills the outline of its children with one colour.
class StaticIslandColorPolygon final : public MapMeshBuilder {
public:
    void Build() override;
    void Fields(FieldList&) override;

private:
    Color m_Color;
};

// Builds a band round the counter-clockwise outline of its children. The band is thinnest where it faces upwards.
class EdgeLinePolygon final : public MapMeshBuilder {
public:
    void Build() override;
    void Fields(FieldList&) override;

private:
    float m_Mul = 1;     // u for each unit of length
    float m_Edge = 0.1f; // the band's width
    float m_Height = 0;  // z of its outer rim
    float m_InitialUvPos = 0;
};

// Doubles the points of the outline of its children, with midpoints on a smooth curve.
class TransformPolygonRounder final : public TransformPolygonRounderEx {};

} // namespace game
