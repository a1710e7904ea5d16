#include "hospital/laboratory/virus.h"

#include "engine/basics/time.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/objects/component_class.h"

namespace hospital {
namespace {

constexpr float BlendSeconds = 0.5f;

} // namespace

FIELDS(Virus, ObjectToGuiWithVars, m_Color, m_FillRenderer, m_OutlineRenderer, m_Collider)
FIELDS(VirusSnapper, Snapper, m_Jar)

// ---- VirusColorManager

const std::map<VirusColorType, VirusColorData> VirusColorManager::m_ColorTable{
    {VirusColorType::Blue, {Color32(86, 225, 226), Color32(0, 122, 255)}},
    {VirusColorType::Green, {Color32(253, 255, 0), Color32(81, 204, 7)}},
    {VirusColorType::Orange, {Color32(255, 253, 0), Color32(231, 100, 0)}},
    {VirusColorType::Pink, {Color32(255, 189, 248), Color32(202, 0, 181)}},
    {VirusColorType::Red, {Color32(250, 110, 138), Color32(241, 0, 60)}},
    {VirusColorType::Violet, {Color32(171, 105, 197), Color32(88, 35, 253)}},
    {VirusColorType::Yellow, {Color32(252, 255, 143), Color32(255, 219, 0)}},
};

const VirusColorData& VirusColorManager::GetColorData(VirusColorType color) { return m_ColorTable.at(color); }

VirusColorType VirusColorManager::FromSaved(int32_t number, VirusColorType fallback) {
    auto color = static_cast<VirusColorType>(number);
    return m_ColorTable.contains(color) ? color : fallback;
}

// ---- Virus

void Virus::Colorize() {
    const VirusColorData& colors = VirusColorManager::GetColorData(m_Color);
    m_FillRenderer->m_Color = colors.Fill;
    m_OutlineRenderer->m_Color = colors.Outline;
}

void Virus::SetColor(VirusColorType color, bool fast) {
    if (color == m_Color) return;
    m_Color = color;
    StopRoutines();
    if (fast) return Colorize();
    StartRoutine(BlendColor());
}

Routine Virus::BlendColor() {
    const VirusColorData& colors = VirusColorManager::GetColorData(m_Color);
    for (float share = 0; share < 1; share += Time::Delta() / BlendSeconds) {
        m_FillRenderer->m_Color = Lerp(m_FillRenderer->m_Color, colors.Fill, share);
        m_OutlineRenderer->m_Color = Lerp(m_OutlineRenderer->m_Color, colors.Outline, share);
        co_yield NextFrame;
    }
    Colorize();
}

void Virus::EnableCollider(bool value) {
    if (m_Collider) m_Collider->EnableBy(value, "Virus");
}

StatePtr Virus::GetState() { return std::make_shared<IntMicroSaveData>(static_cast<int32_t>(m_Color)); }

bool Virus::ApplyState(const StateMicroSaveData& data) {
    auto* state = dynamic_cast<const IntMicroSaveData*>(&data);
    if (!state) return false;
    m_Color = VirusColorManager::FromSaved(state->ValueI, m_Color);
    return true;
}

// ---- VirusSnapper

bool VirusSnapper::MustHideJar(const SnapperHolder& holder) { return dynamic_cast<const IVirusHolder*>(&holder); }

void VirusSnapper::OnSnappedSilent(SnapperHolder& holder) {
    Snapper::OnSnappedSilent(holder);
    if (MustHideJar(holder)) SetJar(false);
}

void VirusSnapper::OnReleased(SnapperHolder& holder) {
    Snapper::OnReleased(holder);
    if (MustHideJar(holder)) SetJar(true);
}

COMPONENTS(Virus, VirusSnapper, LimitedPopulationVirus)

} // namespace hospital
