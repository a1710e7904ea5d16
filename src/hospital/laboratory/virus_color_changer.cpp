#include "hospital/laboratory/virus_color_changer.h"

#include "engine/basics/time.h"
#include "engine/motion/clip_player.h"
#include "engine/objects/component_class.h"
#include "library/core/color_converter.h"
#include "library/core/motion/animation_exts.h"
#include "services/analytics/analytics.h"

namespace hospital {
namespace {

constexpr const char* IdleClip = "IdleAnimation";
constexpr const char* PourClip = "ChangeAnimation";
constexpr const char* DipClip = "SnapChangeAnimation";
constexpr float BlendSeconds = 0.5f;
constexpr float RestSeconds = 0.5f; // after the puff, before the vat takes another germ

} // namespace

FIELDS(VirusColorChanger, VirusSnapperHolder, m_FrontWater, m_Bubbles, m_Steam, m_Animation, m_ExplosionPosition,
       m_ChangeSoundPlayer, m_FinishSoundPlayer, m_ColorEnum, m_ColorFront, m_ExplosionColorMin, m_ExplosionColorMax)
OPERATIONS(VirusColorChanger, VirusSnapperHolder, OnStart, OnFinish)
FIELDS(VirusColorChangerBottle, InteractableObject, m_Changer, m_FrontColor, m_ExplosionColorMin, m_ExplosionColorMax,
       m_LineRenderer, m_FlowDuration, m_ColorType, m_FlowSoundPlayer)

// ---- VirusColorChanger

void VirusColorChanger::EnableStep() {
    SetWaterColor(m_ColorFront);
    m_Animation->Play(IdleClip);
}

void VirusColorChanger::SetWaterColor(Color color) {
    m_FrontWater->m_Color = color;
    Misc::SetStartColor(*m_Bubbles, color);
    Misc::SetStartColor(*m_Steam, color);
}

bool VirusColorChanger::CanColorizeSelf(VirusColorType color) const {
    return !m_Animation->IsPlaying(DipClip) && !m_Animation->IsPlaying(PourClip) && color != m_ColorEnum;
}

bool VirusColorChanger::CanColorizeVirus() const {
    Virus* virus = GetVirus();
    return virus && virus->GetColorType() != m_ColorEnum;
}

void VirusColorChanger::PlayEffects(Snapper& snapper) {
    VirusSnapperHolder::PlayEffects(snapper);
    React(snapper, ExpressionType::Positive);
    if (CanColorizeVirus()) StartChange(DipClip);
}

void VirusColorChanger::ChangeColor(Color colorFront, VirusColorType colorEnum, Color explosionColorMin,
                                    Color explosionColorMax) {
    m_ColorFront = colorFront;
    m_ColorEnum = colorEnum;
    m_ExplosionColorMin = explosionColorMin;
    m_ExplosionColorMax = explosionColorMax;
    StartChange(PourClip);
    Analytics::instance().LogEvent("C_Lab_BacteriaColorChange");
}

void VirusColorChanger::StartChange(const std::string& clip) {
    if (Virus* virus = GetVirus()) {
        virus->EnableCollider(false);
        m_Stopping.Stop();
        _isWorking = true;
    }
    StartClip(*m_Animation, clip);
    m_Animation->Queue(IdleClip);
}

void VirusColorChanger::OnStart() {
    m_Blending.Stop();
    if (m_FrontWater->m_Color != m_ColorFront) m_Blending = StartRoutine(BlendWater());
    if (Virus* virus = GetVirus()) virus->SetColor(m_ColorEnum, false);
    m_ChangeSoundPlayer.Play(&Host());
}

Routine VirusColorChanger::BlendWater() {
    Color from = m_FrontWater->m_Color;
    for (float share = 0; share < 1; share += Time::Delta() / BlendSeconds) {
        SetWaterColor(Lerp(from, m_ColorFront, share));
        co_yield NextFrame;
    }
    SetWaterColor(m_ColorFront);
}

void VirusColorChanger::OnFinish() {
    Virus* virus = GetVirus();
    if (!virus) {
        _isWorking = false;
        return;
    }
    if (SceneObject* explosion = Explode(m_ExplosionPosition->Position()))
        explosion->ForEach<Particles>(In::ActiveBelow, [this](Particles& particles) {
            particles.m_StartColor = {m_ExplosionColorMin, m_ExplosionColorMax};
        });
    virus->EnableCollider(true);
    m_FinishSoundPlayer.Play(&Host());
    m_Stopping.Stop();
    m_Stopping = StartRoutine(StopWorkingSoon());
}

Routine VirusColorChanger::StopWorkingSoon() {
    co_yield Seconds(RestSeconds);
    _isWorking = false;
}

void VirusColorChanger::ResetProcess() {
    m_Blending.Stop();
    if (m_FrontWater && m_Bubbles && m_Steam) SetWaterColor(m_ColorFront); // null while the vat is being destroyed
    if (Virus* virus = GetVirus()) {
        virus->SetColor(m_ColorEnum, true);
        virus->EnableCollider(true);
    }
    _isWorking = false;
}

void VirusColorChanger::PostLoad() {
    VirusSnapperHolder::PostLoad();
    SetWaterColor(m_ColorFront);
}

StatePtr VirusColorChanger::GetState() {
    auto state = std::make_shared<VirusColorMicroSaveData>();
    state->FrontColor = ColorConverter::Convert(m_ColorFront);
    state->ExplosionColorMin = ColorConverter::Convert(m_ExplosionColorMin);
    state->ExplosionColorMax = ColorConverter::Convert(m_ExplosionColorMax);
    state->EnumColor = static_cast<int32_t>(m_ColorEnum);
    return state;
}

bool VirusColorChanger::ApplyState(const StateMicroSaveData& data) {
    auto* state = dynamic_cast<const VirusColorMicroSaveData*>(&data);
    if (!state) return false;
    m_ColorFront = ColorConverter::Convert(state->FrontColor);
    m_ExplosionColorMin = ColorConverter::Convert(state->ExplosionColorMin);
    m_ExplosionColorMax = ColorConverter::Convert(state->ExplosionColorMax);
    m_ColorEnum = VirusColorManager::FromSaved(state->EnumColor, m_ColorEnum);
    return true;
}

// ---- VirusColorChangerBottle

void VirusColorChangerBottle::ActionDown(Vector3 mousePosition, int index) {
    InteractableObject::ActionDown(mousePosition, index);
    if (!m_Changer->CanColorizeSelf(m_ColorType)) return;
    m_FlowSoundPlayer.Play(&Host());
    m_Changer->ChangeColor(m_FrontColor, m_ColorType, m_ExplosionColorMin, m_ExplosionColorMax);
    StartRoutine(FlowAnimation());
}

Routine VirusColorChangerBottle::FlowAnimation() {
    for (float seconds = 0; seconds < m_FlowDuration; seconds += Time::Delta()) {
        m_LineRenderer->m_Gradient = CreateGradient(1 - Clamp01(2 * seconds / m_FlowDuration));
        co_yield NextFrame;
    }
    HideStream();
}

Gradient VirusColorChangerBottle::CreateGradient(float head) const {
    return {{{m_FrontColor, 0}, {m_FrontColor, 1}}, {{0, head}, {m_FrontColor.a, 1}}, GradientMode::Fixed};
}

void VirusColorChangerBottle::HideStream() {
    constexpr Color black{0, 0, 0, 1};
    m_LineRenderer->m_Gradient.SetKeys({{black, 0}, {black, 1}}, {{0, 0}, {0, 1}});
}

COMPONENTS(VirusColorChanger, VirusColorChangerBottle)
RECORDS(VirusColorMicroSaveData)

} // namespace hospital
