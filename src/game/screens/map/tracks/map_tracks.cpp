#include "game/screens/map/tracks/map_tracks.h"

#include "engine/basics/time.h"
#include "engine/drawing/line_renderer.h"
#include "engine/objects/component_class.h"
#include "library/core/geometry/hermite.h"
#include "library/core/log.h"
#include "library/core/random.h"

namespace game {

namespace {
constexpr float Tension = 0.05f, Bias = 0.5f;
constexpr float DebugLineWidth = 0.04f;
} // namespace

FIELDS(MapTrack, AdvancedSceneBehaviour, m_ToProjectIndex)
FIELDS(MapTrackMaster, Component, m_Speed, m_PathTransform)
FIELDS(MapTakePositionCopy, Component, m_Transform, m_LocalZetZero)
FIELDS(MapDebugLine, Component, m_DoNotLoop)
OPERATIONS(MapDebugLine, Component, Show)

void MapTrack::CreationStep() {
    for (const SceneObject* waypoint : Host().Children()) {
        if (!m_Path.empty()) m_Length += Distance(m_Path.back(), waypoint->Position());
        m_Path.push_back(waypoint->Position());
        m_Height.push_back(waypoint->LocalScale().x);
    }
}

void MapTrackMaster::CreationStep() {
    const auto& waypoints = m_PathTransform->Children();
    for (size_t i = 0; i < waypoints.size(); i++) {
        m_Positions.push_back(waypoints[i]->LocalPosition());
        m_Lengths.push_back(
            Distance(waypoints[i]->Position().XY(), waypoints[(i + 1) % waypoints.size()]->Position().XY()));
        m_Length += m_Lengths.back();
    }
    if (m_Length == 0) Log::Warning(Description() + " has no length");
    m_FPosition = Misc::Random(0.0f, 1.0f);
}

void MapTrackMaster::FrameStep() {
    if (m_Length > 0) m_FPosition = std::fmod(m_FPosition + m_Speed / m_Length * Time::Delta(), 1.0f);
}

Vector3 MapTrackMaster::GetPosition(float fraction) const {
    float left = m_Length * fraction;
    size_t segment = 0;
    while (segment + 1 < m_Lengths.size() && left > m_Lengths[segment]) left -= m_Lengths[segment++];
    float mu = left < m_Lengths.at(segment) ? left / m_Lengths[segment] : 1;
    return m_PathTransform->WorldPoint(Hermite::Hermite3DLoop(m_Positions, segment, mu, Tension, Bias));
}

void MapDebugLine::Show() {
    auto& line = Host().GetOrAdd<LineRenderer>();
    line.m_Points.clear();
    for (const SceneObject* child : Host().Children()) line.m_Points.push_back(child->LocalPosition());
    if (!m_DoNotLoop && !line.m_Points.empty()) line.m_Points.push_back(line.m_Points.front());
    line.m_StartWidth = line.m_EndWidth = DebugLineWidth;
}

COMPONENTS(MapTrack, MapTrackMaster, MapTakePositionCopy, MapDebugLine, MapTrackDebugLine)

} // namespace game
