#include "game/world/paths/pathfinding.h"

#include "engine/objects/component_class.h"
#include "engine/records/fields.h"
#include "library/core/log.h"
#include "library/core/random.h"

#include <limits>

namespace game {

static constexpr int MaxPasses = 500;

FIELDS(PathfindingEntity, AdvancedSceneBehaviour, m_Radius, m_Connections)
FIELDS(Pathfinding, AdvancedSceneBehaviour, m_Entities)
FIELDS(PathfindingTester, AdvancedSceneBehaviour, m_Pathfinding, m_From, m_To, m_Width)
OPERATIONS(PathfindingTester, AdvancedSceneBehaviour, BuildPath)

// ---- nodes

void PathfindingEntity::BuildConnections() {
    m_Position = Host().Position().XY();
    for (Ref<PathfindingEntity> neighbour : m_Connections)
        if (neighbour && !neighbour->m_Connections.Contains(this)) neighbour->m_Connections.push_back(this);
}

void PathfindingEntity::ClearWeight() { m_Weight = std::numeric_limits<float>::max(); }

// ---- walking

void PathfindingPath::CalcLengths() {
    m_Lengths.clear();
    m_Length = 0;
    for (size_t i = 0; i + 1 < Positions.size(); i++) {
        m_Lengths.push_back(Distance(Positions[i], Positions[i + 1]));
        m_Length += m_Lengths.back();
    }
}

bool PathfindingPath::Move(float step) {
    bool onTheWay = m_Position <= m_Length;
    m_Position += step;
    return onTheWay;
}

Vector2 PathfindingPath::GetPosition() const {
    float left = m_Position;
    for (size_t i = 0; i < m_Lengths.size(); i++) {
        if (m_Lengths[i] > left) return Lerp(Positions[i], Positions[i + 1], left / m_Lengths[i]);
        left -= m_Lengths[i];
    }
    return Positions.empty() ? Vector2() : Positions.back();
}

bool PathfindingPath::IsOnEnd() const {
    float left = m_Position;
    for (float length : m_Lengths) {
        if (length > left) return false;
        left -= length;
    }
    return true;
}

// ---- searching

PathfindingPosition Pathfinding::GetNearestEntityPosition(Vector2 point, float width) const {
    PathfindingPosition nearest;
    float least = std::numeric_limits<float>::max();
    for (Ref<PathfindingEntity> entity : m_Entities) {
        if (!entity) continue;
        Vector2 centre = entity->Host().Position().XY();
        float distance = Distance(point, centre), radius = entity->GetRadius(width);
        if (distance <= radius) return {point, entity.Get()};
        if (distance >= least) continue;
        least = distance;
        nearest = {centre + (point - centre).Normalized() * radius, entity.Get()};
    }
    return nearest;
}

bool Pathfinding::ComputeDistancesTo(PathfindingEntity& target) const {
    for (Ref<PathfindingEntity> entity : m_Entities)
        if (entity) entity->ClearWeight();
    target.SetWeight(0);
    std::vector<PathfindingEntity*> frontier{&target}, next;
    for (int pass = 0; pass < MaxPasses && !frontier.empty(); pass++) {
        next.clear();
        for (PathfindingEntity* entity : frontier)
            for (Ref<PathfindingEntity> neighbour : entity->GetConnections()) {
                if (!neighbour) continue;
                float weight = entity->GetWeight() + Distance(entity->GetPosition(), neighbour->GetPosition());
                if (neighbour->GetWeight() <= weight) continue;
                neighbour->SetWeight(weight);
                next.push_back(neighbour.Get());
            }
        frontier.swap(next);
    }
    return frontier.empty();
}

std::vector<PathfindingEntity*> Pathfinding::GetPathEntityList(PathfindingEntity* from, PathfindingEntity* to) const {
    std::vector<PathfindingEntity*> way;
    if (from == to || !from || !to || !ComputeDistancesTo(*to)) return way;
    for (PathfindingEntity* at = from; way.size() <= MaxPasses;) {
        PathfindingEntity* nearer = nullptr;
        for (Ref<PathfindingEntity> neighbour : at->GetConnections())
            if (neighbour && neighbour->GetWeight() < (nearer ? nearer : at)->GetWeight()) nearer = neighbour.Get();
        if (nearer == to) return way;
        if (!nearer) break;
        way.push_back(at = nearer);
    }
    Log::Error("too long 2");
    return {};
}

PathfindingPath Pathfinding::GetPath(Vector2 from, Vector2 to, float width) const {
    PathfindingPosition a = GetNearestEntityPosition(from, width), b = GetNearestEntityPosition(to, width);
    PathfindingPath path;
    path.Positions = {from, a.Position};
    for (PathfindingEntity* entity : GetPathEntityList(a.Entity, b.Entity))
        path.Positions.push_back(entity->Host().Position().XY() + Misc::RandomNormal2(true) * entity->GetRadius(width));
    path.Positions.push_back(b.Position);
    path.Positions.push_back(to);
    path.CalcLengths();
    return path;
}

void PathfindingTester::BuildPath() {
    m_Path = m_Pathfinding->GetPath(m_From->Position().XY(), m_To->Position().XY(), m_Width);
}

COMPONENTS(Pathfinding, PathfindingEntity, PathfindingTester)

} // namespace game
