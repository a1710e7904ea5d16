/*
 * Files bodies by type in a uniform grid, so that a query looks only at the cells around it. A
 * body is listed in each cell from its `GetMin` to its `GetMax`, which are as old as its last
 * refresh; queries that need current positions therefore call `RefreshNear` first. `CreationStep`
 * sizes the grid and must run before a body is added. `PhysicsStep` refreshes the moved bodies and
 * then lets the tracking ones process their contacts, so that these see the new positions.
 */
#include "game/world/physics/physics_manager.h"

#include "engine/objects/component_class.h"
#include "engine/records/fields.h"
#include "game/base/frame/advanced_time_manager.h"

#include <algorithm>

namespace game {

static constexpr float LongestMove = 3; // units in a frame

FIELDS(PhysicsManager, AdvancedSceneBehaviour, Min, Max, DivisionsX, DivisionsY)

// ---- the grid

void PhysicsManager::CreationStep() {
    InstanceSceneBehaviour::CreationStep();
    Vector2 min = Min ? Min->Position().XY() : Vector2{-100, -100},
            max = Max ? Max->Position().XY() : Vector2{100, 100};
    m_StartPosition = min;
    // With the default corners and divisions, 64 columns over 200 units give 0.32 cells per unit,
    // and 32 rows give 0.16. The corners must differ in both x and y, or this divides by zero.
    m_Dif = {static_cast<float>(DivisionsX) / (max.x - min.x), static_cast<float>(DivisionsY) / (max.y - min.y)};
    m_Grid = std::vector<Cell>(static_cast<size_t>(DivisionsX * DivisionsY));
}

Int2 PhysicsManager::Convert(Vector2 point) const {
    Vector2 at = point - m_StartPosition;
    // With the default grid, x = 0 falls in column 100 * 0.32 = 32, and x = 150 would be column 80
    // but is held at 63. Bodies and queries are clamped alike, so they still meet in the border
    // cells.
    return {std::clamp(ToInt(at.x * m_Dif.x), 0, DivisionsX - 1), std::clamp(ToInt(at.y * m_Dif.y), 0, DivisionsY - 1)};
}

template <class F>
void PhysicsManager::ForEachCell(Int2 min, Int2 max, F&& f) {
    // Cells are stored column after column: with 32 rows, cell (2, 3) has index 67. `ForEachBody`
    // must use the same formula.
    for (int x = min.x; x <= max.x; x++)
        for (int y = min.y; y <= max.y; y++) f(m_Grid[static_cast<size_t>(x * DivisionsY + y)]);
}

// Visits each body once, at the first of its cells that is in the range.
template <class F>
void PhysicsManager::ForEachBody(Int2 min, Int2 max, PhysicsBodyType t, F&& f) const {
    // In a query from column 4, a body that spans columns 2 to 5 is reported at column 4 and
    // skipped at 5. `f` runs while a cell's set is being walked, so it must not move bodies
    // between cells.
    for (int x = min.x; x <= max.x; x++)
        for (int y = min.y; y <= max.y; y++)
            for (PhysicsBody* body : m_Grid[static_cast<size_t>(x * DivisionsY + y)][static_cast<size_t>(t)])
                if (x == std::max(min.x, body->GetMin().x) && y == std::max(min.y, body->GetMin().y)) f(*body);
}

void PhysicsManager::Add(PhysicsBody& b) {
    size_t type = static_cast<size_t>(b.GetBodyType());
    ForEachCell(b.GetMin(), b.GetMax(), [&](Cell& cell) { cell[type].Add(&b); });
    m_Bodies.Add(&b);
}

void PhysicsManager::Remove(PhysicsBody& b) {
    // The type and the cell range must be the same as when the body was added, or entries stay
    // behind in cells that this doesn't visit.
    size_t type = static_cast<size_t>(b.GetBodyType());
    ForEachCell(b.GetMin(), b.GetMax(), [&](Cell& cell) { cell[type].Remove(&b); });
    m_Bodies.Remove(&b);
}

// ---- queries

// Collects the bodies first, because refreshing one may move it to other cells.
void PhysicsManager::RefreshNear(Vector2 point, PhysicsBodyType t, float radius) const {
    // The grid knows old positions, so the search is widened by the distance that a body may have
    // moved since. Even a radius of 0 searches 3 units around the point.
    radius += LongestMove;
    Vector2 reach{radius, radius};
    std::vector<PhysicsBody*> near;
    ForEachBody(Convert(point - reach), Convert(point + reach), t, [&](PhysicsBody& body) {
        if (Distance(body.GetBoundingPosition(), point) < body.GetBoundingRadius() + radius) near.push_back(&body);
    });
    for (PhysicsBody* body : near) body->Refresh();
}

ZonePtr PhysicsManager::AddSimulationZone(ZonePtr z) {
    if (!z || std::ranges::count(m_Zones, z) > 0) return nullptr;
    m_Zones.push_back(z);
    // This refreshes the bodies in all zones of the type, not just in the new one.
    RezoneByType(z->m_Type);
    return z;
}

void PhysicsManager::RezoneByType(PhysicsBodyType t) const {
    for (const ZonePtr& zone : m_Zones)
        if (zone->m_Type == t) RefreshNear(zone->m_Center, t, zone->m_Radius);
}

std::vector<PhysicsBody*> PhysicsManager::Ray(Vector2 p, PhysicsBodyType t) const {
    std::vector<PhysicsBody*> found;
    // One cell is enough, because a body is listed in every cell of its range.
    Int2 at = Convert(p);
    ForEachBody(at, at, t, [&](PhysicsBody& body) {
        if (body.Collides(p)) found.push_back(&body);
    });
    return found;
}

std::vector<PhysicsBody*> PhysicsManager::GetCollisionsList(PhysicsBody& origin, PhysicsBodyType t) const {
    std::vector<PhysicsBody*> found;
    if (!origin.IsEnabled()) return found;
    ForEachBody(origin.GetMin(), origin.GetMax(), t, [&](PhysicsBody& body) {
        if (&body != &origin && body.Collides(origin)) found.push_back(&body);
    });
    return found;
}

PhysicsBody::Bodies PhysicsManager::GetCollisions(PhysicsBody& origin, PhysicsBodyType t) const {
    PhysicsBody::Bodies found;
    for (PhysicsBody* body : GetCollisionsList(origin, t)) found.Add(body);
    return found;
}

std::vector<PhysicsManager::Contact> PhysicsManager::TouchedBy(const SceneObject& object, PhysicsBodyType source,
                                                               PhysicsBodyType target) const {
    std::vector<Contact> contacts;
    object.ForEach<PhysicsBody>(In::ActiveBelow, [&](PhysicsBody& own) {
        if (!own.IsEnabled() || own.GetBodyType() != source || &own.GetRoot() != &object) return;
        // The own body comes first: its fresh bounding circle decides where the targets are
        // refreshed, and both must be current before the overlap test.
        own.Refresh();
        RefreshNear(own.GetBoundingPosition(), target, own.GetBoundingRadius());
        for (PhysicsBody* other : GetCollisionsList(own, target)) contacts.push_back({&own, other});
    });
    return contacts;
}

bool PhysicsManager::IsHidden(const PhysicsBody& body) const {
    constexpr PhysicsBodyType type = PhysicsBodyType::InteractionBlockInvertDirection;
    Vector2 centre = body.GetBoundingPosition();
    RefreshNear(centre, type);
    return std::ranges::any_of(Ray(centre, type), [&body](PhysicsBody* blocker) {
        // A smaller z is in front, and a blocker at the same z hides the body too.
        return blocker->Host().Position().z <= body.Host().Position().z;
    });
}

// ---- contacts

void PhysicsManager::AddFixedProcess(PhysicsBody& b) {
    // A second entry would make the body process its contacts twice in a step.
    if (std::ranges::find(m_BodiesList, &b, &Ref<PhysicsBody>::Get) == m_BodiesList.end()) m_BodiesList.push_back(&b);
}

void PhysicsManager::RemoveFixedProcess(PhysicsBody& b) {
    // Also clears out entries whose reference has become empty.
    std::erase_if(m_BodiesList, [&b](const Ref<PhysicsBody>& body) { return !body || body == &b; });
}

void PhysicsManager::PhysicsStep() {
    int32_t frame = AdvancedTimeManager::Frame();
    // Further calls within the same frame do nothing.
    if (frame == m_LastFrame) return;
    // A body that changes its cells leaves the set for a moment, but gets its slot back, so none is skipped.
    for (PhysicsBody* body : m_Bodies)
        if (body->HasMoved()) body->Refresh();
    // A copy: a callback may start or stop the tracking of any body.
    std::vector<Ref<PhysicsBody>> bodies = m_BodiesList;
    // Runs from the newest to the oldest. A body whose tracking is stopped by a callback still
    // gets its turn in this pass, and one that starts waits for the next; the check skips
    // references that a callback has emptied.
    for (size_t i = bodies.size(); i-- > 0;)
        if (bodies[i]) bodies[i]->FixedProcess();
    m_LastFrame = frame;
}

COMPONENTS(PhysicsManager)

} // namespace game
