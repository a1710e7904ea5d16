#pragma once

#include "engine/maths/random.h"
#include "engine/objects/component.h"
#include "engine/records/curve.h"
#include "engine/records/gradient.h"

#include <span>
#include <vector>

namespace engine {

class Archive;
class ParticlesRenderer;
class Sprite;

// Each particle gets a random value in this range. Written as [min, max].
struct ParticleRange {
    float min = 1, max = 1;

    ParticleRange(float both = 1)
        : ParticleRange(both, both) {}
    ParticleRange(float min, float max)
        : min(min)
        , max(max) {}
};
void Transfer(Archive& archive, ParticleRange& range);

// Gradients that follow time use the system's time, from the start to the end of its duration.
enum class ParticleColorMode { Color, Gradient, TwoColors, TwoGradients, RandomColor };
ENUM_NAMES(ParticleColorMode, Color, Gradient, TwoColors, TwoGradients, RandomColor)

// The start colour of particles. Changing the mode keeps all values; modes with one colour or gradient use `max` or
// `maxGradient`.
struct ParticleColor {
    ParticleColorMode mode = ParticleColorMode::Color;
    Color min, max;
    Gradient minGradient, maxGradient;

    ParticleColor(Color color = {})
        : min(color)
        , max(color) {}
    ParticleColor(Color min, Color max)
        : mode(ParticleColorMode::TwoColors)
        , min(min)
        , max(max) {}
    Color Draw(Random& random, float time) const;
    void Fields(FieldList& list);
};

// Circle: emits outwards from anywhere in it. Cone: upwards within `spread` degrees, from a line as wide as the circle.
// Box: upwards from anywhere in it. Upwards is the object's local y.
enum class ParticleShapeKind { Circle, Cone, Box };
ENUM_NAMES(ParticleShapeKind, Circle, Cone, Box)

struct ParticleShape {
    ParticleShapeKind kind = ParticleShapeKind::Circle;
    float radius = 0.5f;
    float spread = 30;
    Vector3 box{1, 1, 1};
    void Fields(FieldList& list);
};

struct ParticleBurst {
    float time = 0;   // seconds from the start of each loop
    float count = 10; // rounded when emitted
    void Fields(FieldList& list);
};

struct Particle {
    Vector2 at, velocity;        // in local space, or world space with `m_InWorld`
    float age = 0, lifetime = 1; // seconds
    float size = 1;              // of the longer side, before `m_SizeOverLife`
    float turn = 0, spin = 0;    // degrees, and degrees per second
    Color32 color;               // start colour
    float noisePhase = 0;        // random phase of its noise
};

// A particle system, for dust, bubbles or drops. It adds its own `ParticlesRenderer`, which can be disabled separately.
class Particles final : public Component {
public:
    Ref<Sprite> m_Sprite;
    bool m_PlayOnActivation = true;

    // Emission. With `m_Emission` off, the clock still runs and live particles keep moving.
    bool m_Emission = true;
    float m_Duration = 5; // seconds per loop
    bool m_Loop = true;
    float m_Rate = 10; // particles per second
    std::vector<ParticleBurst> m_Bursts;
    int m_MaxCount = 1000; // alive at once; no more are emitted

    // Start values.
    ParticleShape m_Shape;
    ParticleColor m_StartColor;
    ParticleRange m_Lifetime = 1;     // seconds
    ParticleRange m_StartSize = 0.2f; // units
    ParticleRange m_StartSpeed = 1;   // units per second
    ParticleRange m_StartTurn = 0;    // degrees
    ParticleRange m_Spin = 0;         // degrees per second

    // Changes over a particle's life; the curves run from 0 to 1.
    float m_Gravity = 0;      // units per second squared; negative makes them rise
    float m_Noise = 0;        // random drift, in units per second
    float m_NoiseAmount = 1;  // multiplies it
    Gradient m_ColorOverLife; // multiplies the start colour
    Curve m_SizeOverLife;     // multiplies the start size, unless empty
    bool m_InWorld = false;   // they stay behind when the object moves

    // Starts it, and by default the systems on active descendants. A playing system continues.
    void Play(bool withChildren = true);
    // Stops emitting. Live particles keep moving, unless `clear` removes them.
    void Stop(bool withChildren = true, bool clear = false);
    // Returns true until the last particle is gone.
    bool IsPlaying() const { return m_Playing || !m_Live.empty(); }

    std::span<Particle> Live() { return m_Live; }
    std::span<const Particle> Live() const { return m_Live; }
    ParticlesRenderer& GetRenderer();

    void CreationStep() override;
    void EnableStep() override;
    void DisableStep() override;
    void MotionStep() override;
    void Fields(FieldList&) override;

private:
    void Move(float seconds);
    void Emit(float seconds);
    void Burst(double from, double to);
    void Add(float age);
    void Place(Particle& particle);
    float PassedPart() const;

    std::vector<Particle> m_Live; // the oldest first
    Random m_Random{0};
    double m_Time = 0; // since it started; keeps growing across loops
    float m_Due = 0;   // accumulated fraction of the next particle
    Vector2 m_Pull;    // of gravity, in this frame
    bool m_Playing = false;
};

} // namespace engine
