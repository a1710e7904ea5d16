#pragma once

#include "engine/drawing/sprite_renderer.h"
#include "engine/motion/particles.h"
#include "library/tweens/tweeners/tween_from_to.h"

// Tweeners of colours.
namespace library {

struct SpriteColor : Property<&Renderer::m_Color> {
    using Target = SpriteRenderer;
};
class TweenSpriteColor final : public TweenProperty<TweenSpriteColor, SpriteColor> {
public:
    static constexpr const char* FieldNames = "from, to, mImage";
};

// Tints a vector picture, which the engine draws as a sprite.
class TweenSVGColor final : public TweenProperty<TweenSVGColor, SpriteColor> {
public:
    static constexpr const char* FieldNames = "from, to, mImage";
};

// The colour of live particles, not of those emitted later.
struct LiveParticlesColor {
    using Target = Particles;
    using Value = Color;
    static Color Get(const Particles& target) { return target.m_StartColor.max; }
    static void Set(Particles& target, Color color);
};
class TweenParticleColor final : public TweenProperty<TweenParticleColor, LiveParticlesColor> {
public:
    static constexpr const char* FieldNames = "from, to, mParticles";
};

} // namespace library
