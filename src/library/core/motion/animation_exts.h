#pragma once

#include "engine/basics/ref.h"
#include "layers.h"

namespace engine {
class Animator;
class Clip;
class ClipPlayer;
class Particles;
struct Color;
} // namespace engine

// Helpers for clip players, animators and particles.
namespace library {

inline namespace AnimationExts {

// Plays the clip under its own name, adding it to the `ClipPlayer` if needed.
void Play(ClipPlayer& animation, Clip& clip);

} // namespace AnimationExts

inline namespace AnimatorExtensions {

// Resets the animator to its first pose and disables it.
void StopAnimator(Animator& animator, int layer = 0);
void StartAnimator(Animator& animator);

} // namespace AnimatorExtensions

namespace Misc {

// `withChildren` includes the emitters on active descendants. Particles already emitted live on.
void EnableEmission(Particles& particle, bool value, bool withChildren = true);
void EnableRenderer(Particles& particle, bool value);
bool IsEnabledRenderer(Particles& particle);
// Sets the rate in particles per second.
void EmitionRateOverTime(Particles& particle, float value);
void SetStartColor(Particles& particle, Color color);
// These change one end of a range of colours.
void SetStartColorMin(Particles& particle, Color color);
void SetStartColorMax(Particles& particle, Color color);
Color GetStartColor(const Particles& particle);
void SetStartSize(Particles& particle, float min, float max);

} // namespace Misc

} // namespace library
