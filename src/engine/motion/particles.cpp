#include "engine/motion/particles.h"

#include "engine/basics/time.h"
#include "engine/drawing/sprite.h"
#include "engine/motion/particles_renderer.h"
#include "engine/objects/component_class.h"
#include "engine/objects/world.h"
#include "engine/records/fields.h"

namespace engine {

FIELDS(ParticleColor, NoBase, mode, min, max, minGradient, maxGradient)
FIELDS(ParticleShape, NoBase, kind, radius, spread, box)
FIELDS(ParticleBurst, NoBase, time, count)
FIELDS(Particles, Component, m_Sprite, m_PlayOnActivation, m_Emission, m_Duration, m_Loop, m_Rate, m_Bursts, m_MaxCount,
       m_Shape, m_StartColor, m_Lifetime, m_StartSize, m_StartSpeed, m_StartTurn, m_Spin, m_Gravity, m_Noise,
       m_NoiseAmount, m_ColorOverLife, m_SizeOverLife, m_InWorld)

void Transfer(Archive& archive, ParticleRange& range) { archive.Numbers({&range.min, 2}, "ab"); }

static float Draw(Random& random, ParticleRange range) {
    return range.min == range.max ? range.min : random.Between(range.min, range.max);
}

Color ParticleColor::Draw(Random& random, float time) const {
    switch (mode) {
    case ParticleColorMode::Color: return max;
    case ParticleColorMode::Gradient: return maxGradient.Evaluate(time);
    case ParticleColorMode::TwoColors: return Lerp(min, max, random.Unit());
    case ParticleColorMode::TwoGradients:
        return Lerp(minGradient.Evaluate(time), maxGradient.Evaluate(time), random.Unit());
    case ParticleColorMode::RandomColor: return maxGradient.Evaluate(random.Unit());
    }
    return max;
}

// ---- playing

ParticlesRenderer& Particles::GetRenderer() { return Host().GetOrAdd<ParticlesRenderer>(); }

void Particles::CreationStep() {
    m_Random.Seed(Random::Game().Bits());
    GetRenderer();
}

void Particles::EnableStep() {
    if (m_PlayOnActivation) Play(false);
}

void Particles::DisableStep() { Stop(false, true); }

void Particles::Play(bool withChildren) {
    if (withChildren) return Host().ForEach<Particles>(In::ActiveBelow, [](Particles& one) { one.Play(false); });
    if (m_Playing || !ActiveAndEnabled()) return;
    m_Playing = true;
    m_Time = 0;
    m_Due = 0;
}

void Particles::Stop(bool withChildren, bool clear) {
    if (withChildren)
        return Host().ForEach<Particles>(In::ActiveBelow, [clear](Particles& one) { one.Stop(false, clear); });
    m_Playing = false;
    if (clear) m_Live.clear();
}

void Particles::MotionStep() {
    float seconds = Time::Delta();
    Move(seconds);
    if (m_Playing) Emit(seconds);
}

// ---- simulation

static void Fly(Particle& particle, float seconds, Vector2 pull, float noise) {
    particle.age += seconds;
    particle.velocity += pull * seconds;
    particle.at += particle.velocity * seconds;
    particle.turn += particle.spin * seconds;
    if (noise == 0) return;
    // Two slow waves of different frequencies, so that the path doesn't repeat.
    float phase = particle.noisePhase + particle.age * 2;
    particle.at += Vector2{std::sin(phase), std::cos(phase * 1.3f + particle.noisePhase)} * (noise * seconds);
}

void Particles::Move(float seconds) {
    // Gravity points down in the world, however the object is rotated.
    Vector3 down{0, -1};
    if (!m_InWorld && m_Gravity != 0) down = Host().ToLocal().Direction(down).Normalized();
    m_Pull = down.XY() * m_Gravity;
    for (Particle& particle : m_Live) Fly(particle, seconds, m_Pull, m_Noise * m_NoiseAmount);
    std::erase_if(m_Live, [](const Particle& particle) { return particle.age >= particle.lifetime; });
}

// ---- emission

// Returns the length of one pass: never 0, so that a burst at its start is within it.
static float PassLength(const Particles& particles) { return std::max(particles.m_Duration, 0.01f); }

void Particles::Emit(float seconds) {
    double from = m_Time, to = m_Time + seconds;
    if (double end = PassLength(*this); !m_Loop && to >= end) {
        to = end;
        m_Playing = false;
    }
    m_Time = to;
    if (!m_Emission) return;
    Burst(from, to);
    m_Due += m_Rate * static_cast<float>(to - from);
    for (; m_Due >= 1; m_Due--) Add((m_Due - 1) / m_Rate); // as if each was emitted at its exact time
}

void Particles::Burst(double from, double to) {
    double length = PassLength(*this), last = m_Loop ? std::floor(to / length) : 0;
    for (double pass = m_Loop ? std::floor(from / length) : 0; pass <= last; pass++)
        for (const ParticleBurst& burst : m_Bursts) {
            double at = pass * length + burst.time;
            if (at < from || at >= to || burst.time >= length) continue;
            for (long i = std::lround(burst.count); i > 0; i--) Add(static_cast<float>(to - at));
        }
}

float Particles::PassedPart() const {
    double passes = m_Time / PassLength(*this);
    return static_cast<float>(m_Loop ? passes - std::floor(passes) : passes);
}

void Particles::Add(float age) {
    if (static_cast<int>(m_Live.size()) >= m_MaxCount) return;
    Particle particle;
    Place(particle);
    particle.color = m_StartColor.Draw(m_Random, PassedPart());
    particle.lifetime = Draw(m_Random, m_Lifetime);
    particle.size = Draw(m_Random, m_StartSize);
    particle.turn = Draw(m_Random, m_StartTurn);
    particle.spin = Draw(m_Random, m_Spin);
    particle.noisePhase = m_Random.Between(0.0f, 100.0f);
    Fly(particle, age, m_Pull, m_Noise * m_NoiseAmount);
    m_Live.push_back(particle);
}

static Vector2 Towards(float degrees) { return {std::cos(Radians(degrees)), std::sin(Radians(degrees))}; }

void Particles::Place(Particle& particle) {
    float speed = Draw(m_Random, m_StartSpeed);
    switch (m_Shape.kind) {
    case ParticleShapeKind::Circle: {
        Vector2 way = Towards(m_Random.Between(0.0f, 360.0f));
        particle.at = way * (m_Shape.radius * std::sqrt(m_Random.Unit())); // evenly over its area
        particle.velocity = way * speed;
        break;
    }
    case ParticleShapeKind::Cone:
        particle.at = {m_Random.Between(-m_Shape.radius, m_Shape.radius), 0};
        particle.velocity = Towards(90 + m_Random.Between(-m_Shape.spread, m_Shape.spread)) * speed;
        break;
    case ParticleShapeKind::Box:
        particle.at = {m_Random.Between(-0.5f, 0.5f) * m_Shape.box.x, m_Random.Between(-0.5f, 0.5f) * m_Shape.box.y};
        particle.velocity = {0, speed};
        break;
    }
    if (!m_InWorld) return;
    const Matrix& place = Host().ToWorld();
    particle.at = place.Point(particle.at).XY();
    particle.velocity = place.Direction(particle.velocity).XY();
}

COMPONENTS(Particles)

} // namespace engine
