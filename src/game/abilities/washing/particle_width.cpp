#include "game/abilities/washing/particle_width.h"

#include "engine/data/document.h"
#include "engine/motion/particles.h"
#include "engine/objects/component_class.h"

namespace game {

namespace {

constexpr float MinCount = 3;
constexpr float MinSizeUnits = 0.15f, MinUnitsPerSecond = 2;
constexpr float DoublingWidthUnits = 2.4f; // size and speed have doubled at this width, and grow no further

ParticleRange RangeFor(float width, float least) {
    float most = least * (1 + Clamp01(width / DoublingWidthUnits));
    return {most / 2, most};
}

} // namespace

FIELDS(ParticleWidthByObjectBottom, Component, m_Particles, m_ControllSize, m_ControllSpeed, m_ControllEmission,
       m_EmissionMultiplicator)
OPERATIONS(ParticleWidthByObjectBottom, Component, SetWidth, Init)
FIELDS(ParticleWidthWithColor, Component, m_Particles)

void ParticleWidthByObjectBottom::SetWidth(float width) {
    m_Particles->m_Shape.radius = width / 2;
    if (m_ControllEmission) SetEmmisionFactor(width);
    if (m_ControllSize) SetStartSize(width);
    if (m_ControllSpeed) SetStartSpeed(width);
}

void ParticleWidthByObjectBottom::SetEmmisionFactor(float width) {
    std::vector<ParticleBurst>& bursts = m_Particles->m_Bursts;
    if (bursts.empty()) bursts.emplace_back();
    bursts[0] = {.time = 0, .count = m_EmissionMultiplicator * width + MinCount};
}

void ParticleWidthByObjectBottom::SetStartSize(float width) {
    m_Particles->m_StartSize = RangeFor(width, MinSizeUnits);
}

void ParticleWidthByObjectBottom::SetStartSpeed(float width) {
    m_Particles->m_StartSpeed = RangeFor(width, MinUnitsPerSecond);
}

void ParticleWidthByObjectBottom::Init() { m_Particles->Play(); }

void ParticleWidthWithColor::SetColor(Color colour) { m_Particles->m_StartColor = colour; }

void ParticleWidthWithColor::Operations(OperationList& list) {
    list.Add("SetColor", &ParticleWidthWithColor::SetColorFromText);
}

void ParticleWidthWithColor::SetColorFromText(const std::string& text) {
    std::string quoted;
    AppendJsonText(quoted, text);
    Json json(quoted);
    DocumentReader reader(json.Root());
    Color colour;
    Transfer(reader, colour);
    SetColor(colour);
}

COMPONENTS(ParticleWidthByObjectBottom, ParticleWidthWithColor)

} // namespace game
