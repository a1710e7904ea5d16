#include "game/abilities/washing/putos_sprites.h"

#include "engine/basics/time.h"
#include "game/abilities/washing/bubbles.h"
#include "library/core/random.h"

namespace game {

namespace {

constexpr float LatestPhase = 100; // bubbles start at random phases, so that they don't move in step
constexpr float EyesDegreesPerSecond = 30;
constexpr float LongestWaitSeconds = 12, ShakeSeconds = 0.3f, ShakeUnits = 0.012f;

} // namespace

void PutosSpriteEyes::Init(Bubbles& bubble) {
    m_InitialRotation = bubble.Host().LocalAngles();
    m_RotationTime = Misc::Random(0.0f, LatestPhase);
}

void PutosSpriteEyes::Destruct(Bubbles& bubble) { bubble.Host().SetLocalAngles(m_InitialRotation); }

void PutosSpriteEyes::Update(Bubbles& bubble) {
    m_RotationTime += EyesDegreesPerSecond * Time::Delta();
    bubble.Host().SetLocalAngles(m_InitialRotation + Vector3(0, 0, m_RotationTime));
}

void PutosSpriteHearts::Init(Bubbles& bubble) {
    m_InitialScale = bubble.Host().LocalScale();
    m_Time = Misc::Random(0.0f, LatestPhase);
    m_Speed = Misc::Random(1.0f, 2.0f);
}

void PutosSpriteHearts::Destruct(Bubbles& bubble) { bubble.Host().SetLocalScale(m_InitialScale); }

void PutosSpriteHearts::Update(Bubbles& bubble) {
    m_Time += m_Speed * Time::Delta();
    m_Scale = 0.75f + 0.25f * std::sin(m_Time);
    bubble.RefreshScale();
}

void PutosSpriteWeb::Init(Bubbles& bubble) {
    m_InitialPosition = bubble.Host().LocalPosition();
    GenerateTime();
}

void PutosSpriteWeb::Destruct(Bubbles& bubble) { bubble.Host().SetLocalPosition(m_InitialPosition); }

void PutosSpriteWeb::Update(Bubbles& bubble) {
    m_Time -= Time::Delta();
    if (m_Time < 0) {
        if (std::exchange(m_Waiting, false))
            m_Time = ShakeSeconds;
        else
            GenerateTime();
    }
    if (!m_Waiting) bubble.Host().SetLocalPosition(m_InitialPosition + Misc::RandomNormal2() * ShakeUnits);
}

void PutosSpriteWeb::GenerateTime() {
    m_Waiting = true;
    m_Time = Misc::Random(0.0f, LongestWaitSeconds);
}

} // namespace game
