#pragma once

#include "engine/drawing/sprite_renderer.h"
#include "engine/interface/label.h"
#include "engine/interface/shadow.h"
#include "engine/interface/sprite_graphic.h"
#include "library/tweens/serialized/component_ease.h"
#include "library/tweens/serialized/glido_timeline.h"
#include "library/tweens/serialized/serialized_tweener_v2.h"
#include "library/tweens/serialized/target_properties.h"
#include "library/tweens/tweener.h"

namespace library {

// The functions that the tweeners of a `GlidoTimeline` are put together from.
namespace SerializedTweenerOps {

template <class A>
using AddFunction = A (*)(A a, A b);
template <class A, class Target>
using ExtractFunction = A (*)(const Target& target);

namespace Add {
inline constexpr AddFunction<Color> color = TweenerValues::add;
inline constexpr AddFunction<float> float_ = TweenerValues::add;
inline constexpr AddFunction<Vector2> vector2 = TweenerValues::add;
inline constexpr AddFunction<Vector3> vector3 = TweenerValues::add;
inline constexpr AddFunction<Quaternion> quaternion = TweenerValues::add;
} // namespace Add

// These read a target's present value.
namespace Extract {
inline Color graphicColor(const Graphic& graphic) { return graphic.m_Color; }
inline float graphicColorAlpha(const Graphic& graphic) { return graphic.m_Color.a; }
inline float canvasGroupAlpha(const AlphaGroup& group) { return group.m_Alpha; }
inline float imageFillAmount(const SpriteGraphic& picture) { return picture.m_FillAmount; }
inline Vector2 anchoredPosition(const Rectangle& rectangle) { return rectangle.AnchoredPosition(); }
inline Color rendererTint(const Renderer& renderer) {
    return renderer.ShownMaterial() ? renderer.ShownMaterial()->m_Color : Color();
}
inline Color shadowEffectColor(const Shadow& shadow) { return shadow.m_Color; }
inline Color spriteRendererColor(const SpriteRenderer& renderer) { return renderer.m_Color; }
inline Color textColor(const Label& label) { return label.m_Color; }
inline Vector3 localEulerAngles(const SceneObject& object) { return object.LocalAngles(); }
inline Vector3 localPosition(const SceneObject& object) { return object.LocalPosition(); }
inline Vector3 localScale(const SceneObject& object) { return object.LocalScale(); }
inline Vector3 position(const SceneObject& object) { return object.Position(); }
inline Quaternion rotation(const SceneObject& object) { return object.Rotation(); }
} // namespace Extract

} // namespace SerializedTweenerOps

enum class SerializedTweenerMode : int32_t {
    Absolute,
    Relative,            // adds the change from start to end to whatever the target holds
    RelativeFromCreation // start and end count from the target's value at the time the timeline is built
};
ENUM_NAMES(SerializedTweenerMode, Absolute, Relative, RelativeFromCreation)

// An element of a `GlidoTimeline` that moves one value of several targets alike. Data holds start and end as
// `SourceType`.
template <class SourceType, class DestinationType, class Target>
class SerializedTweener : public SerializedTweenTimelineElement {
public:
    using Mode = SerializedTweenerMode;
    using Mutator = TweenMutator<DestinationType, Ref<Target>>;

    struct Functions {
        typename Tween<DestinationType>::Ops ops;
        SerializedTweenerOps::AddFunction<DestinationType> add;
        SerializedTweenerOps::ExtractFunction<DestinationType, Target> extract;
    };

    SerializedTweener(Functions functions, SourceType defaultValue)
        : _start(defaultValue)
        , _end(defaultValue)
        , m_Functions(functions) {}

    Mode _mode = Mode::RelativeFromCreation;
    SourceType _start, _end;
    float _duration = 1; // seconds
    SerializedEase _ease;
    Refs<Target> _targets{Ref<Target>()};

    float duration() override { return _duration; }
    void invalidate() override { _ease.invalidate(); }

    std::vector<TweenTimeline::Element> elements() override {
        std::vector<TweenTimeline::Element> tweeners;
        for (const Ref<Target>& target : _targets) {
            DestinationType current = m_Functions.extract(*target);
            auto valueOf = [&](const SourceType& stored) {
                return _mode == Mode::RelativeFromCreation ? m_Functions.add(current, convert(stored))
                                                           : convert(stored);
            };
            Tween<DestinationType> tween(valueOf(_start), valueOf(_end), _mode == Mode::Relative, _ease.ease(),
                                         m_Functions.ops, _duration);
            tweeners.push_back(Tweener<>::a(tween, target, mutator()));
        }
        return tweeners;
    }

    std::string ToString() const override {
        std::string way = ToText(_start) + " to " + ToText(_end);
        if (_mode == Mode::Relative) way = ToText(m_Functions.ops.diff(convert(_end), convert(_start)));
        if (_mode == Mode::RelativeFromCreation) way = "current + (" + way + ")";
        return way + " over " + ToText(_duration) + "s with " + _ease.ToString() + " on " + ToText(_targets.size()) +
               " targets";
    }

    void Fields(FieldList& list) override {
        list("_mode, _start, _end, _duration, _ease, _targets",
             {_mode, _start, _end, _duration, _ease, NonEmpty(_targets)});
    }

protected:
    virtual Mutator mutator() const = 0;
    virtual DestinationType convert(const SourceType& value) const = 0;

private:
    const Functions m_Functions;
};

// A tweener that stores its values as they are.
template <class Value, class Target>
class SerializedPlainTweener : public SerializedTweener<Value, Value, Target> {
    using Base = SerializedTweener<Value, Value, Target>;

protected:
    SerializedPlainTweener(typename Base::Functions functions, typename Base::Mutator mutator, Value defaultValue)
        : Base(functions, defaultValue)
        , m_Mutator(std::move(mutator)) {}

    typename Base::Mutator mutator() const override { return m_Mutator; }
    Value convert(const Value& value) const override { return value; }

private:
    const typename Base::Mutator m_Mutator;
};

class Tweener_LocalPosition final : public SerializedPlainTweener<Vector3, SceneObject> {
public:
    Tweener_LocalPosition();
};

class Tweener_LocalScale final : public SerializedPlainTweener<Vector3, SceneObject> {
public:
    Tweener_LocalScale();
};

class Tweener_GraphicColor final : public SerializedPlainTweener<Color, Graphic> {
public:
    Tweener_GraphicColor();
};

} // namespace library
