#pragma once

#include "engine/loop/random.h"
#include "engine/maths/curve.h"
#include "engine/maths/gradient.h"
#include "engine/objects/component.h"

#include <span>
#include <vector>

namespace engine {

class Archive;
class ParticlesRenderer;
class Sprite;

// Each particle draws its own value between the two. Written as [min, max].
struct ParticleRange {
    float min = 1, max = 1;

    ParticleRange(float both = 1)
        : ParticleRange(both, both) {}
    ParticleRange(float min, float max)
        : min(min)
        , max(max) {}
};
void Transfer(Archive& archive, ParticleRange& range);

// Where gradients are followed in time, it is the system's: from the begin to the end of its duration.
enum class ParticleColorMode { Color, Gradient, TwoColors, TwoGradients, RandomColor };
ENUM_NAMES(ParticleColorMode, Color, Gradient, TwoColors, TwoGradients, RandomColor)

// The colours that particles are born with. All values stay when the mode changes; modes with one colour or gradient
// use the greater one.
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

// Circle: outwards from anywhere in it. Cone: upwards within `spread` degrees, from a line as wide as the circle. Box:
// upwards from anywhere in it. Upwards is the object's own y.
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
    float time = 0;   // seconds from the begin of each pass
    float count = 10; // rounded when it comes
    void Fields(FieldList& list);
};

struct Particle {
    Vector2 at, velocity;        // of the object, or of the world for a system with `m_InWorld`
    float age = 0, lifetime = 1; // seconds
    float size = 1;              // of the longer side, before its life changes it
    float turn = 0, spin = 0;    // degrees, and in a second
    Color32 color;               // that it was born with
    float whim = 0;              // sets it apart from others where the noise drives it
};

// Many small pictures that come, fly and go: dust, bubbles, drops. Its `ParticlesRenderer`, which it adds itself, can
// be hidden apart from it.
class Particles final : public Component {
public:
    Ref<Sprite> m_Sprite;
    bool m_PlayOnActivation = true;

    // When they come. Without emission, the clock goes on and those that live fly on.
    bool m_Emission = true;
    float m_Duration = 5; // seconds of a pass
    bool m_Loop = true;
    float m_Rate = 10; // in a second
    std::vector<ParticleBurst> m_Bursts;
    int m_MaxCount = 1000; // at a time; those beyond aren't born

    // What they are born with.
    ParticleShape m_Shape;
    ParticleColor m_StartColor;
    ParticleRange m_Lifetime = 1;     // seconds
    ParticleRange m_StartSize = 0.2f; // units
    ParticleRange m_StartSpeed = 1;   // units in a second
    ParticleRange m_StartTurn = 0;    // degrees
    ParticleRange m_Spin = 0;         // degrees in a second

    // What happens to them, the curves over a life from 0 to 1.
    float m_Gravity = 0;      // units in a second, each second; below 0 they rise
    float m_Noise = 0;        // units in a second that they stray
    float m_NoiseAmount = 1;  // multiplies it
    Gradient m_ColorOverLife; // multiplies the start colour
    Curve m_SizeOverLife;     // multiplies the start size; none changes nothing
    bool m_InWorld = false;   // they stay behind when the object moves

    // With all others on active objects below it. One that plays already goes on.
    void Play(bool withChildren = true);
    // Those that live fly on, or go at once.
    void Stop(bool withChildren = true, bool clear = false);
    // Until the last particle is gone.
    bool IsPlaying() const { return m_Playing || !m_Live.empty(); }

    std::span<Particle> Live() { return m_Live; }
    std::span<const Particle> Live() const { return m_Live; }
    ParticlesRenderer& Look();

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
    double m_Time = 0; // since it began to play; counts on over the passes
    float m_Due = 0;   // part of the next particle
    Vector2 m_Pull;    // of gravity, in this frame
    bool m_Playing = false;
};

} // namespace engine
