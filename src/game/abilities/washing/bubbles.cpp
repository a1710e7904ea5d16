#include "game/abilities/washing/bubbles.h"

#include "engine/basics/time.h"
#include "engine/drawing/sprite_renderer.h"
#include "game/abilities/washing/bubbles_effect.h"
#include "game/abilities/washing/putos_sprites.h"
#include "game/world/objects/object_base.h"
#include "library/core/random.h"

namespace game {

namespace {

constexpr float Opaque = 255, AlphaPerSecond = 300;
constexpr float Translucency = 0.85f; // the share of its alpha that is shown
constexpr float BaseScale = 0.7f, MaxScale = 3, HiddenScale = 0.5f, ScalePerSecond = 0.7f;
constexpr int32_t ShortestLifeSeconds = 42, LongestLifeSeconds = 64;
constexpr float DepthSpreadUnits = 0.001f; // gives overlapping bubbles a random order

uint8_t ToByte(float alpha) { return static_cast<uint8_t>(std::lround(alpha)); }

} // namespace

FIELDS(Bubbles, InteractableObject, m_ScaleMul)

void Bubbles::FirstFrameStep() {
    Host().SetLocalPosition(Host().LocalPosition() + Vector3(0, 0, Misc::Random(-DepthSpreadUnits, DepthSpreadUnits)));
    Host().SetLocalAngles({0, 0, static_cast<float>(Misc::Random(0, 359))});
    m_Sprite = Get<SpriteRenderer>();
    m_TextureId = BubblesManager::TextureId(m_Sprite->m_Sprite);
    InitialValues();
}

// Deactivation has ended the routines.
void Bubbles::EnableStep() {
    if (!m_Sprite) return;
    SetAlpha(ToByte(m_Alpha = m_AlphaTarget));
    SetScale(m_Scale = m_ScaleTarget);
    if (IsOn()) StartRoutine(Live());
}

void Bubbles::InitialValues() {
    StopRoutines();
    m_Update = nullptr;
    m_Type = PutosSpriteType::None;
    PickSprite(PutosSpriteType::SoapBubbles);
    SetScale(m_Scale = m_ScaleTarget = PickScale(PutosSpriteType::SoapBubbles) * HiddenScale);
    m_Alpha = m_AlphaTarget = 0;
    SetAlpha(0);
}

void Bubbles::Active(PutosSpriteType t) {
    if (t == m_Type || !m_Sprite) return;
    StopRoutines();
    m_Type = t;
    if (IsOn()) PickSprite(t);
    m_AlphaTarget = IsOn() ? Opaque : 0;
    m_ScaleTarget = PickScale(t) * (IsOn() ? 1 : HiddenScale);
    StartRoutine(Fade());
    StartRoutine(Grow());
    if (IsOn()) StartRoutine(Live());
}

void Bubbles::PickSprite(PutosSpriteType t) {
    m_Sprite->m_Sprite = BubblesManager::Instance ? BubblesManager::Instance->GetSprite(t, m_TextureId) : nullptr;
}

float Bubbles::PickScale(PutosSpriteType t) const {
    return BubblesManager::Instance ? BubblesManager::Instance->GetScale(t, m_TextureId) : 1;
}

Routine Bubbles::Fade() {
    while (m_Alpha != m_AlphaTarget) {
        m_Alpha = MoveTowards(m_Alpha, m_AlphaTarget, AlphaPerSecond * Time::Delta());
        SetAlpha(ToByte(m_Alpha));
        co_yield NextFrame;
    }
}

Routine Bubbles::Grow() {
    while (m_Scale != m_ScaleTarget) {
        m_Scale = MoveTowards(m_Scale, m_ScaleTarget, ScalePerSecond * Time::Delta());
        SetScale(m_Scale);
        co_yield NextFrame;
    }
}

Routine Bubbles::Live() {
    auto secondsLeft = static_cast<float>(Misc::Random(ShortestLifeSeconds, LongestLifeSeconds));
    while (secondsLeft > 0) {
        secondsLeft -= Time::Delta();
        if (m_Update) m_Update->Update(*this);
        co_yield NextFrame;
    }
    Active(PutosSpriteType::None);
    if (m_Parent) m_Parent->RefreshParticles();
}

SpriteRenderer* Bubbles::GetSprite() const { return m_Sprite.Get(); }
void Bubbles::SetParent(BubblesEffect& p) { m_Parent = &p; }

void Bubbles::SetScale(float s) {
    ObjectBase* root = GetParentObject();
    float rootScale = root ? root->Host().Scale().x : 1, parentScale = Host().Parent()->Scale().x;
    float scale = parentScale == 0 ? 0 : std::clamp(rootScale * BaseScale / parentScale, -MaxScale, MaxScale);
    scale *= m_ScaleMul * s;
    m_CurScale = {scale, scale, 1};
    RefreshScale();
}

void Bubbles::RefreshScale() { Host().SetLocalScale(m_Update ? m_Update->CalcScale(m_CurScale) : m_CurScale); }

void Bubbles::SetAlpha(uint8_t a) {
    float shown = std::trunc(a * Translucency);
    m_Sprite->m_Color = {1, 1, 1, shown / Opaque};
    m_Sprite->SetEnabled(shown > 0);
}

COMPONENTS(Bubbles)

} // namespace game
