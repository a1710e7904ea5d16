#pragma once

#include "game/screens/map/tracks/map_tracks.h"

namespace game {

// A chain of objects that follow a MapTrackMaster round its loop, evenly spaced.
class MapSimpleLine : public Component {
public:
    void CreationStep() override;
    void FrameStep() override;

    // Works out the side direction at each member. The chain is taken to lie in this object's x-z plane.
    void CalcPrepends();
    // These interpolate at a length along the chain, which needs two members.
    void GetSegmentPositionAndPerpend(float f, Vector3& position, Vector3& perpend) const;
    Vector3 GetSegmentPosition(float f) const { return Interpolate(m_CurPositions, f); }
    Vector3 GetSegmentPerpend(float f) const { return Interpolate(m_Perpend, f); }
    float GetSegmenstLength() const { return m_SegmentLength; }
    void Fields(FieldList&) override;

protected:
    bool HasSegments() const { return m_SegmentLength > 0 && m_Master->GetLength() > 0; }

private:
    Vector3 Interpolate(const std::vector<Vector3>& values, float f) const;

    Ref<MapTrackMaster> m_Master;
    float m_DistanceFromMaster = 0; // ahead of it
    Refs<SceneObject> m_Transforms;
    float m_TransformsStep = 0;
    std::vector<Vector3> m_CurPositions, m_CurPositionsBackRot, m_Perpend; // for each member
    Quaternion m_Rotation, m_RotationInvert;                               // between the chain's plane and the world
    float m_SegmentLength = 0, m_SegmentStep = 0;
};

// A group, such as a school of fish, whose members sway from side to side along a chain.
class MapCompany final : public MapSimpleLine {
public:
    void CreationStep() override;
    void FrameStep() override;
    void Fields(FieldList&) override;

private:
    struct Sway {
        float distance; // along the chain
        float time, speed;
    };
    Refs<SceneObject> m_Entities;
    float m_PrependDistance = 0; // to each side
    std::vector<Sway> m_Sways;   // for each entity
    int m_Hash = 0;              // spreads the groups' turning over the physics steps
};

} // namespace game
