#pragma once

#include "engine/objects/ref.h"
#include "layers.h"

namespace engine {
class Animator;
class Clip;
class ClipPlayer;
class Particles;
struct Color;
} // namespace engine

// Helpers for what moves by itself.
namespace library {

inline namespace AnimationExts {

// By the clip's own name. It may be one that the player doesn't have yet.
void Play(ClipPlayer& animation, Clip& clip);

} // namespace AnimationExts

inline namespace AnimatorExtensions {

// Puts it into its first pose and switches it off.
void StopAnimator(Animator& animator, int layer = 0);
void StartAnimator(Animator& animator);

} // namespace AnimatorExtensions

namespace Misc {

// With children: of all on active objects below it, too. What lives already flies on.
void EnableEmission(Particles& particle, bool value, bool withChildren = true);
void EnableRenderer(Particles& particle, bool value);
bool IsEnabledRenderer(Particles& particle);
// In a second.
void EmitionRateOverTime(Particles& particle, float value);
void SetStartColor(Particles& particle, Color color);
// These change one end of a range of colours.
void SetStartColorMin(Particles& particle, Color color);
void SetStartColorMax(Particles& particle, Color color);
Color GetStartColor(const Particles& particle);
void SetStartSize(Particles& particle, float min, float max);

} // namespace Misc

} // namespace library
