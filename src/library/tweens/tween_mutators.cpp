/*
 * Writes tween values into scene objects, interface elements and renderers. Most functions name a
 * getter and setter, or a field, and leave the work to `Mutate`, which skips a destroyed target
 * and then overwrites the property or combines it with the value. A relative call builds on what
 * the target holds at that moment, so two calls with the same value add it twice.
 */
#include "library/tweens/tween_mutators.h"

#include "engine/drawing/sprite_renderer.h"
#include "engine/interface/alpha_group.h"
#include "engine/interface/label.h"
#include "engine/interface/rectangle.h"
#include "engine/interface/shadow.h"
#include "engine/interface/sprite_graphic.h"
#include "engine/objects/scene_object.h"
#include "library/tweens/property.h"

namespace library::TweenMutatorsU {

template <class A>
static A Sum(const A& a, const A& b) {
    return a + b;
}
// Overload resolution prefers this to the template for quaternions. The product depends on its
// order: the current rotation is on the left, the added one on the right.
static Quaternion Sum(Quaternion a, Quaternion b) { return a * b; }

template <auto... Members, class A, class T>
static void Mutate(const A& value, const Ref<T>& target, bool relative) {
    using P = Property<Members...>;
    if (!dead(target)) P::Set(*target, relative ? Sum(P::Get(*target), value) : value);
}

void position(Vector3 value, const Ref<SceneObject>& target, bool relative) {
    Mutate<&SceneObject::Position, &SceneObject::SetPosition>(value, target, relative);
}
void localPosition(Vector3 value, const Ref<SceneObject>& target, bool relative) {
    Mutate<&SceneObject::LocalPosition, &SceneObject::SetLocalPosition>(value, target, relative);
}
void localScale(Vector3 value, const Ref<SceneObject>& target, bool relative) {
    Mutate<&SceneObject::LocalScale, &SceneObject::SetLocalScale>(value, target, relative);
}
// A relative value is added to the three angles one by one; it isn't combined as a rotation, as in
// `rotation`.
void localEulerAngles(Vector3 value, const Ref<SceneObject>& target, bool relative) {
    Mutate<&SceneObject::LocalAngles, &SceneObject::SetLocalAngles>(value, target, relative);
}
void rotation(Quaternion value, const Ref<SceneObject>& target, bool relative) {
    Mutate<&SceneObject::Rotation, &SceneObject::SetRotation>(value, target, relative);
}
void anchoredPosition(Vector2 value, const Ref<Rectangle>& target, bool relative) {
    Mutate<&Rectangle::AnchoredPosition, &Rectangle::SetAnchoredPosition>(value, target, relative);
}

void graphicColor(Color value, const Ref<Graphic>& target, bool relative) {
    Mutate<&Graphic::m_Color>(value, target, relative);
}
// Writes the alpha channel alone, so another tween can change the other channels meanwhile. The
// sum isn't clamped here: 0.75 plus a relative 0.5 gives 1.25.
void graphicColorAlpha(float value, const Ref<Graphic>& target, bool relative) {
    if (!dead(target)) target->m_Color.a = relative ? target->m_Color.a + value : value;
}
void canvasGroupAlpha(float value, const Ref<AlphaGroup>& target, bool relative) {
    Mutate<&AlphaGroup::m_Alpha>(value, target, relative);
}
void textColor(Color value, const Ref<Label>& target, bool relative) {
    Mutate<&Graphic::m_Color>(value, target, relative);
}
void imageFillAmount(float value, const Ref<SpriteGraphic>& target, bool relative) {
    Mutate<&SpriteGraphic::m_FillAmount>(value, target, relative);
}
void shadowEffectColor(Color value, const Ref<Shadow>& target, bool relative) {
    Mutate<&Shadow::m_Color>(value, target, relative);
}

void spriteRendererColor(Color value, const Ref<SpriteRenderer>& target, bool relative) {
    Mutate<&Renderer::m_Color>(value, target, relative);
}
void rendererTint(Color value, const Ref<Renderer>& target, bool relative) {
    // This check must precede `OwnMaterial`, which is called on the target itself.
    if (dead(target)) return;
    Color& tint = target->OwnMaterial().m_Color;
    tint = relative ? tint + value : value;
}

} // namespace library::TweenMutatorsU
