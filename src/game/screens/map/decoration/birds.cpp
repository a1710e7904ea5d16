#include "game/screens/map/decoration/birds.h"

#include "engine/basics/time.h"
#include "engine/objects/component_class.h"
#include "engine/objects/world.h"
#include "library/core/geometry/vectors.h"
#include "library/core/random.h"

namespace game {

namespace {

constexpr int LookCount = 8;
constexpr float Sector = 360.0f / LookCount; // degrees
constexpr int UpwardLook = 2;
constexpr float MaxTurn = 10; // degrees a physics step

} // namespace

FIELDS(BirdsSpot, AdvancedSceneBehaviour, m_Count, m_Template)
FIELDS(BirdSpriteContainer, Component, m_Sprites)
FIELDS(BirdEntity, AdvancedSceneBehaviour, m_PositionScale)

void BirdsSpot::CreationStep() {
    for (int i = 0; i < m_Count; i++) {
        SceneObject& bird = World::Copy(*m_Template, &Host());
        bird.SetLocalPosition({});
        bird.SetLocalRotation({});
        bird.SetLocalScale(Vector3::One());
    }
}

void BirdSpriteContainer::Step() {
    if (m_Sprites.empty()) return;
    int count = static_cast<int>(m_Sprites.size());
    m_Time = std::fmod(m_Time + m_Speed * 10 * Time::Delta(), static_cast<float>(count));
    int frame = std::clamp(static_cast<int>(m_Time), 0, count - 1);
    if (frame != std::exchange(m_LastFrame, frame)) m_Renderer->m_Sprite = m_Sprites[static_cast<size_t>(frame)];
}

void BirdEntity::FirstFrameStep() {
    float flapSpeed = Misc::Random(3.0f, 5.0f);
    Host().SetLocalScale(Vector3::One() * Misc::Random(0.05f, 0.15f));
    m_DistanceHermite.emplace(20.0f, 50.0f);
    m_HeightHermite.emplace(50.0f, 100.0f);
    m_AngleHermite.emplace(100.0f, 200.0f);
    m_Angle = Misc::Random(0.0f, 360.0f);
    auto& renderer = Host().Add<SpriteRenderer>();
    for (SceneObject* look : Host().Children()) {
        Ref<BirdSpriteContainer> container = look->Get<BirdSpriteContainer>();
        if (auto* own = look->Get<SpriteRenderer>()) renderer.m_Color = own->m_Color;
        container->SetRenderer(renderer);
        container->SetSpeed(flapSpeed);
        m_Containers.push_back(container);
        look->SetActive(false);
    }
    SetFolder(0);
}

void BirdEntity::SetFolder(int f) {
    auto index = static_cast<size_t>(f);
    if (index >= m_Containers.size() || m_Containers[index] == m_CurContainer) return;
    m_CurContainer = m_Containers[index];
    m_CurContainer->Activate();
}

void BirdEntity::FrameStep() {
    if (m_CurContainer) m_CurContainer->Step();
}

void BirdEntity::PhysicsStep() {
    if (!m_AngleHermite) return;
    if (--m_PortionTime < 0) CalcPortion({0, 1, 0});
    Vector3 position = m_LastPosition + m_PortionDirection;
    CalcDirection(m_LastPosition, position);
    Host().SetLocalPosition(position);
    m_LastPosition = position;
}

void BirdEntity::CalcPortion(Vector3 dir) {
    m_PortionTime = Misc::Random(4, 8);
    auto steps = static_cast<float>(m_PortionTime);
    for (auto* curve : {&m_DistanceHermite, &m_HeightHermite, &m_AngleHermite}) (*curve)->AddTime(3 * steps);
    m_PortionDirection = (GetPosition(dir) * m_PositionScale - m_LastPosition) / steps;
}

Vector3 BirdEntity::GetPosition(Vector3 dir) {
    using C = BirdsSpotConstant;
    float turn = std::clamp(m_AngleHermite->GetPosition() - 0.5f, -0.1f, 0.1f);
    m_Angle = std::fmod(m_Angle + turn * 30.5f * C::Speed2, 360.0f);
    float distance = C::MinDistance + m_DistanceHermite->GetPosition() * (C::MaxDistance - C::MinDistance);
    float height = C::MinHeight + m_HeightHermite->GetPosition() * (C::MaxHeight - C::MinHeight);
    Vector2 out = Vectors::Rotate({-dir.y, dir.x}, m_Angle) * distance;
    return Vector3(out.x, 0, 0.2f * out.y) + dir * height;
}

// Shows the nearest of the eight headings. A tilt for the rest would jump from one to the next.
void BirdEntity::CalcDirection(Vector3 prev, Vector3 cur) {
    float target = Vectors::ValidateAngle(Vectors::Angle((cur - prev).XY())) + Sector / 2;
    float turn = std::remainder(target - m_FolderAngle, 360.0f);
    m_FolderAngle = std::abs(turn) <= MaxTurn ? target : m_FolderAngle + std::copysign(MaxTurn, turn);
    int sector = static_cast<int>(m_FolderAngle / Sector);
    SetFolder((sector + UpwardLook) & (LookCount - 1));
}

COMPONENTS(BirdsSpot, BirdSpriteContainer, BirdEntity)

} // namespace game
