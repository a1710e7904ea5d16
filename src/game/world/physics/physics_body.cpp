#include "game/world/physics/physics_body.h"

#include "engine/objects/operations.h"
#include "engine/records/fields.h"
#include "game/world/objects/interactable_object.h"
#include "game/world/physics/physics_manager.h"
#include "library/core/log.h"

#include <limits>

namespace game {

FIELDS(PhysicsBody, AdvancedSceneBehaviour, m_BodyType, m_Root)
OPERATIONS(PhysicsBody, AdvancedSceneBehaviour, OnPostLoad, OnRefreshButton)

// A body that was never active gets no `DestroyStep`, but may still be in the grid.
PhysicsBody::~PhysicsBody() {
    if (m_RegisteredToBroadphase && PhysicsManager::Instance) PhysicsManager::Instance->Remove(*this);
}

SceneObject& PhysicsBody::GetRoot() {
    if (!m_Root) m_Root = &Host();
    return *m_Root;
}

void PhysicsBody::PostLoad() { EnableBy(true, "Not defined"); }

// ---- keys and registration

bool PhysicsBody::EnableBy(bool e, const std::string& key) {
    if (e)
        m_DisabledBy.Remove(key);
    else
        m_DisabledBy.Add(key);
    bool enabled = m_DisabledBy.Empty();
    Enable_Internal(enabled);
    return enabled;
}

void PhysicsBody::CleanOnReset() {
    m_DisabledBy.Clear();
    Enable_Internal(true);
}

void PhysicsBody::CompleteDisable() {
    m_DisabledBy.Clear();
    DoDisable();
}

void PhysicsBody::Enable_Internal(bool e) {
    if (e)
        DoEnable();
    else
        DoDisable();
}

void PhysicsBody::DoEnable() {
    if (m_RegisteredToBroadphase || !PhysicsManager::Instance) return;
    CalcMinMax(m_Min, m_Max);
    m_RegisteredToBroadphase = true;
    PhysicsManager::Instance->Add(*this);
    UpdateProcessing();
}

void PhysicsBody::DoDisable() {
    if (!m_RegisteredToBroadphase) return;
    StopCollisionTracking();
    m_RegisteredToBroadphase = false;
    if (PhysicsManager::Instance) PhysicsManager::Instance->Remove(*this);
    m_BoundingPosition = {};
    m_Min = m_Max = {-1, -1};
    UpdateProcessing();
}

void PhysicsBody::Refresh() {
    if (!m_RegisteredToBroadphase) return;
    Int2 min, max;
    CalcMinMax(min, max);
    if (min == m_Min && max == m_Max) return;
    PhysicsManager* manager = PhysicsManager::Instance.Get();
    if (manager) manager->Remove(*this);
    m_Min = min;
    m_Max = max;
    if (manager) manager->Add(*this);
}

void PhysicsBody::CalcMinMax(Int2& min, Int2& max) { min = max = {0, 0}; }

void PhysicsBody::SetCells(Int2& min, Int2& max) const {
    min = max = {0, 0};
    if (!PhysicsManager::Instance) return;
    Vector2 centre = m_BoundingPosition.XY(), reach{m_BoundingRadius, m_BoundingRadius};
    min = PhysicsManager::Instance->Convert(centre - reach);
    max = PhysicsManager::Instance->Convert(centre + reach);
}

void PhysicsBody::UpdateProcessing() {
    PhysicsManager* manager = PhysicsManager::Instance.Get();
    if (!manager) return;
    if (m_RegisteredToBroadphase && m_CollisionTracking)
        manager->AddFixedProcess(*this);
    else
        manager->RemoveFixedProcess(*this);
}

// ---- contacts

void PhysicsBody::StartCollisionTracking(PhysicsBodyType t) {
    m_CollisionTrackingType = t;
    m_CollisionTracking = true;
    UpdateProcessing();
}

void PhysicsBody::StopCollisionTracking() {
    m_CollisionTracking = false;
    auto touched = std::exchange(m_CollisionsForResolve, {});
    if (PhysicsManager::Instance)
        for (Ref<PhysicsBody> body : touched) {
            if (body) CollisionExits(*body);
            // Two held objects both track their contact. The one that is still held reports it anew.
            if (body && body->m_CollisionsForResolve.Remove(this)) body->CollisionExits(*this);
        }
    UpdateProcessing();
}

// A callback may stop the tracking. Contacts that got an enter call then get an exit call, and no other calls follow.
void PhysicsBody::FixedProcess() {
    if (!m_RegisteredToBroadphase || !m_CollisionTracking) return;
    Refs<PhysicsBody> current, had = m_CollisionsForResolve;
    for (PhysicsBody* body : PhysicsManager::Instance->GetCollisionsList(*this, m_CollisionTrackingType))
        current.push_back(body);
    for (Ref<PhysicsBody> body : current) {
        if (!body || had.Contains(body.Get())) continue;
        m_CollisionsForResolve.push_back(body);
        CollisionEnters(*body);
        if (!m_CollisionTracking) return;
    }
    for (Ref<PhysicsBody> body : had) {
        if (!body || current.Contains(body.Get()) || !m_CollisionsForResolve.Remove(body.Get())) continue;
        CollisionExits(*body);
        if (!m_CollisionTracking) return;
    }
    m_CollisionsForResolve.RemoveDead();
}

// Calls `hook` on each side, with the other body first and its own second. Any call may destroy either body.
static void NotifyBoth(Ref<PhysicsBody> a, Ref<PhysicsBody> b,
                       void (InteractableObject::*hook)(PhysicsBody& other, PhysicsBody& own)) {
    for (auto [own, other] : {std::pair(a, b), std::pair(b, a)}) {
        if (!own || !other) return;
        own->GetRoot().ForEach<InteractableObject>(In::Object, [&](InteractableObject& one) {
            if (own && other) (one.*hook)(*other, *own);
        });
    }
}

void PhysicsBody::CollisionEnters(PhysicsBody& b) { NotifyBoth(this, &b, &InteractableObject::ColliderEnters); }
void PhysicsBody::CollisionExits(PhysicsBody& b) { NotifyBoth(this, &b, &InteractableObject::ColliderExits); }

// ---- collision tests

bool PhysicsBody::BoundingCirclesOverlap(const PhysicsBody& b) const {
    float reach = m_BoundingRadius + b.m_BoundingRadius;
    return (GetBoundingPosition() - b.GetBoundingPosition()).SquaredLength() < reach * reach;
}

bool PhysicsBody::Collides(PhysicsBody& b) { return BoundingCirclesOverlap(b); }

bool PhysicsBody::Collides(Vector2 point) {
    return m_RegisteredToBroadphase &&
           (GetBoundingPosition() - point).SquaredLength() < m_BoundingRadius * m_BoundingRadius;
}

Vector2 PhysicsBody::GetRandomPoint() { return GetBoundingPosition(); }
float PhysicsBody::GetArea() { return 0; }
float PhysicsBody::GetDistance(Vector2) { return std::numeric_limits<float>::max(); }

void PhysicsBody::Print() const {
    std::string text = "In broadphase " + ToText(m_RegisteredToBroadphase) + " Disabled by";
    for (const std::string& key : m_DisabledBy) text += " " + key;
    Log::Debug(text);
}

} // namespace game
