#include "hospital/recovery/heart_machine_screen.h"

#include "engine/basics/time.h"
#include "engine/drawing/line_renderer.h"
#include "game/characters/mounts/character_trigger.h"
#include "library/core/random_picks.h"
#include "library/core/show_only.h"

#include <cmath>

namespace hospital {

namespace {

constexpr float WidestSwingBPM = 10, SwingRadiansPerSecond = 0.1f;
constexpr float TrailSeconds = 0.3f; // for which a point of the line stays lit
constexpr Color LineColor{0, 1, 0, 1};

} // namespace

FIELDS(HeartMachineScreen, Component, m_MinBPM, m_MaxBPM, m_Numbers1, m_Numbers2, m_Lines, m_Heart, m_Screen, m_BPM)

void HeartMachineScreen::TurnOn(const CharacterTrigger& ct) {
    m_Screen->SetActive(true);
    m_Seed = GetSeed(ct);
    m_BPM = GetBPM(m_Seed);
    if (ActiveAndEnabled()) Animate();
}

void HeartMachineScreen::TurnOff() {
    StopRoutines();
    if (m_Screen) m_Screen->SetActive(false);
}

// Deactivation has stopped the routines.
void HeartMachineScreen::EnableStep() {
    if (m_Screen->ActiveSelf()) Animate();
}

void HeartMachineScreen::Animate() {
    StopRoutines();
    StartRoutine(FluctuateNumbers());
    StartRoutine(LineHeartAnimation());
}

// ---- the digits

// A generator of its own: seeding the game's would repeat every later random choice.
float HeartMachineScreen::GetSeed(const CharacterTrigger& ct) {
    return Random(static_cast<uint64_t>(ct.HashCode())).Unit();
}

int HeartMachineScreen::GetBPM(float seed) const {
    return static_cast<int>(Clamp01(seed) * static_cast<float>(m_MaxBPM - m_MinBPM)) + m_MinBPM;
}

Routine HeartMachineScreen::FluctuateNumbers() {
    double swing = std::trunc(m_Seed * WidestSwingBPM);
    while (true) {
        SetNumbers(m_BPM + static_cast<int>(std::sin(Time::Now() * SwingRadiansPerSecond) * swing));
        co_yield NextFrame;
    }
}

void HeartMachineScreen::SetNumbers(int bpm) {
    std::string digits = std::to_string(bpm);
    ShowOnlyChild(*m_Numbers1, digits[0] - '0');
    ShowOnlyChild(*m_Numbers2, digits[1] - '0'); // a lone digit's terminator matches no child
}

// ---- the line

float HeartMachineScreen::GetLineAnimationSpeed() const {
    return static_cast<float>(m_BPM) / (static_cast<float>(m_MinBPM + m_MaxBPM) / 2);
}

LineRenderer& HeartMachineScreen::GetRandomLine() {
    int index = RandomItemIndex(m_Lines->Children());
    ShowOnlyChild(*m_Lines, index);
    return *m_Lines->Child(static_cast<size_t>(index))->Get<LineRenderer>();
}

Gradient HeartMachineScreen::CreateGradient(size_t colorKeys, size_t alphaKeys, Color color) {
    return {std::vector(colorKeys, ColorKey{color}), std::vector(alphaKeys, AlphaKey{color.a}), GradientMode::Fixed};
}

// In a Fixed gradient a key holds back to the key before it, so only the stretch from `tail` to `head` is opaque.
Routine HeartMachineScreen::LineHeartAnimation() {
    Gradient gradient = CreateGradient(2, 3, LineColor);
    float beatSeconds = 1 / GetLineAnimationSpeed(), sweepSeconds = beatSeconds - TrailSeconds;
    while (true) {
        Ref<LineRenderer> line = &GetRandomLine();
        for (float elapsed = 0; elapsed < beatSeconds; elapsed += Time::Delta()) {
            float head = elapsed / sweepSeconds, tail = (elapsed - TrailSeconds) / sweepSeconds;
            gradient.SetKeys(gradient.ColorKeys(), {{0, tail}, {1, head}, {0, 1}});
            line->m_Gradient = gradient;
            co_yield NextFrame;
        }
        m_Heart->SetActive(!m_Heart->ActiveSelf());
    }
}

COMPONENTS(HeartMachineScreen)

} // namespace hospital
