#pragma once

#include "engine/basics/ref.h"
#include "engine/maths/rotation.h"
#include "engine/maths/shapes.h"
#include "layers.h"

#include <functional>

namespace engine {
class AlphaGroup;
class Graphic;
class Label;
class SpriteGraphic;
class Rectangle;
class Renderer;
class SceneObject;
class Shadow;
class SpriteRenderer;
} // namespace engine

namespace library {

// Writes a value into a target, or adds it to the current value.
template <class A, class T>
using TweenMutator = std::function<void(const A& value, const T& target, bool relative)>;

// These do nothing if the target is destroyed.
namespace TweenMutatorsU {

inline bool dead(const RefBase& o) { return !o.Alive(); }

void position(Vector3 value, const Ref<SceneObject>& target, bool relative);
void localPosition(Vector3 value, const Ref<SceneObject>& target, bool relative);
void localScale(Vector3 value, const Ref<SceneObject>& target, bool relative);
void localEulerAngles(Vector3 value, const Ref<SceneObject>& target, bool relative); // degrees
void rotation(Quaternion value, const Ref<SceneObject>& target, bool relative);
void anchoredPosition(Vector2 value, const Ref<Rectangle>& target, bool relative);

void graphicColor(Color value, const Ref<Graphic>& target, bool relative);
void graphicColorAlpha(float value, const Ref<Graphic>& target, bool relative);
void canvasGroupAlpha(float value, const Ref<AlphaGroup>& target, bool relative);
void textColor(Color value, const Ref<Label>& target, bool relative);
void imageFillAmount(float value, const Ref<SpriteGraphic>& target, bool relative);
void shadowEffectColor(Color value, const Ref<Shadow>& target, bool relative);

void spriteRendererColor(Color value, const Ref<SpriteRenderer>& target, bool relative);
// Sets the material's colour, giving the renderer its own copy of the material.
void rendererTint(Color value, const Ref<Renderer>& target, bool relative);

} // namespace TweenMutatorsU

} // namespace library
