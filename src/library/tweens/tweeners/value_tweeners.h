/*
 * Connects single numeric values of components to the shared tweening base, which does the timing,
 * the mixing and the search for the target. The classes supply only access to the value, and
 * redeclare constants that the base reads through the derived type.
 */
#pragma once

#include "engine/drawing/camera.h"
#include "engine/motion/animator.h"
#include "engine/motion/particles.h"
#include "engine/sound/sound_source.h"
#include "library/tweens/tweeners/tween_from_to.h"

// Tweeners of components' numeric properties.
namespace library {

class TweenAudioVolume final : public TweenProperty<TweenAudioVolume, Property<&SoundSource::m_Volume>> {
public:
    // Replaces the third data name of the base; the order must stay from, to, target.
    static constexpr const char* FieldNames = "from, to, mAudio";
};

// Tweens a camera's viewport.
class TweenCameraRect final : public TweenProperty<TweenCameraRect, Property<&Camera::m_Viewport>> {
public:
    static constexpr bool AllowsOvershoot = true;

    // Mind the order: the end comes first.
    static TweenCameraRect& Begin(SceneObject& sceneObject, float duration, const Rect& to, const Rect& from) {
        // The base takes the start first, so the two are swapped here.
        return TweenFromTo::Begin(sceneObject, duration, from, to);
    }
};

// Offers the same four members as a `Property`, because the radius lies inside `m_Shape` and not
// directly in the component.
struct ParticleShapeRadius {
    using Target = Particles;
    using Value = float;
    static float Get(const Particles& target) { return target.m_Shape.radius; }
    static void Set(Particles& target, float radius) { target.m_Shape.radius = radius; }
};
class TweenParticleShapeRadius final : public TweenProperty<TweenParticleShapeRadius, ParticleShapeRadius> {
public:
    static constexpr const char* FieldNames = "from, to, mParticles";
};

// Tweens a parameter of an animator.
class TweenAnimatorFloat final : public TweenFromTo<TweenAnimatorFloat, Animator, float> {
public:
    static constexpr const char* FieldNames = "from, to, m_Animator";
    static constexpr bool AllowsOvershoot = true;
    // `Read` and `Write` both look the parameter up by this name, so it must be set before either
    // runs.
    std::string m_FieldName;

    // Starts from the parameter's current value.
    static TweenAnimatorFloat& Begin(Animator& animator, float delay, float duration, float pos, std::string fieldName);
    void Fields(FieldList& list) override;

protected:
    float Read(Animator& target) const override { return target.GetFloat(m_FieldName); }
    void Write(Animator& target, const float& value) override { target.SetFloat(m_FieldName, value); }
};

} // namespace library
