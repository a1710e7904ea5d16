/*
 * Registers the toggle elements that consist of no more than a target, a property and a mixing
 * rule. RegisterElements calls Add for each row, and Add registers a factory that builds a
 * PropertyElement from that row. The element mixes two values by its rule and leaves reading and
 * writing to the property's `get` and `set`, so a new kind of this sort needs a row, not a class.
 */
#include "engine/interface/mask.h"
#include "engine/interface/sprite_graphic.h"
#include "engine/motion/particles.h"
#include "engine/records/data_class.h"
#include "library/core/vector4.h"
#include "library/interface/toggles/state_toggle_element.h"
#include "library/tweens/serialized/glido_manager_v2.h"
#include "library/tweens/serialized/target_properties.h"

namespace library {

// The catalogue of toggle elements that drive one property. Data names them with a prefix:
// "$type": "StateToggleElement.LocalScale". The more complex kinds are in special_elements.h.
namespace {

namespace P = TargetProperties;
using namespace StateToggleElement;

// Computes the value to show at a percentage of the way between two values. It is a plain function
// pointer, so a rule can't carry settings of its own.
template <class Value>
using Rule = Value (*)(float percentage, const Value& from, const Value& to);

// The template arguments fix only the types; name, property and rule are data of the instance.
// Rows with the same types share one class: `SizeAlong<Horizontal>` and `SizeAlong<Vertical>` both
// give a float of a Rectangle, and their elements differ just in `m_Name` and `m_Property`.
template <class Target, class Value>
class PropertyElement final : public ElementBase<Ref<Target>, Value> {
public:
    PropertyElement(std::string_view name, TargetProperty<Target, Value> property, Rule<Value> rule)
        : m_Name(name)
        , m_Property(property)
        , m_Rule(rule) {}

    std::string_view KindName() const override { return m_Name; }
    // The base class depends on the template's parameters, so `_target` is found only through
    // `this->`.
    Object* MaybeGetObjectTarget() const override { return this->_target.Target(); }

private:
    Value Lerp(float percentage, const Value& from, const Value& to) const override {
        return m_Rule(percentage, from, to);
    }
    void Apply(const Value& value) override { m_Property.set(*this->_target, value); }
    Value Extract() const override { return m_Property.get(*this->_target); }

    // A view, not a copy, so the text has to outlive the element. The rows pass string literals,
    // which last as long as the program.
    const std::string_view m_Name;
    const TargetProperty<Target, Value> m_Property;
    const Rule<Value> m_Rule;
};

// `Value` is deduced from the property alone. `type_identity_t` keeps the rule out of the
// deduction, so that a name that serves several types, such as `Linear`, resolves to the version
// for this one.
template <class Target, class Value>
void Add(std::string_view name, TargetProperty<Target, Value> property, std::type_identity_t<Rule<Value>> rule) {
    // Captures by value, because the factory can be called after Add has returned.
    RegisterDataKind([=] { return std::shared_ptr<Data>(new PropertyElement<Target, Value>(name, property, rule)); });
}

// The lower left offset, then the upper right one.
constexpr TargetProperty<Rectangle, Vector4> Offsets{
    [](const Rectangle& r) {
        return Vector4{r.OffsetMin().x, r.OffsetMin().y, r.OffsetMax().x, r.OffsetMax().y};
    },
    [](Rectangle& r, const Vector4& v) {
        r.SetOffsetMin({v.x, v.y});
        r.SetOffsetMax({v.z, v.w});
    }};

// The axis is a template argument because the two functions capture nothing and so have no other
// way to know it.
template <Axis axis>
constexpr TargetProperty<Rectangle, float> SizeAlong{
    [](const Rectangle& rectangle) { return Along(rectangle.Size(), axis); },
    [](Rectangle& rectangle, const float& size) { rectangle.SetSize(axis, size); }};

constexpr TargetProperty<SpriteGraphic, Ref<Sprite>> PictureSprite{
    [](const SpriteGraphic& picture) { return picture.m_Sprite; },
    [](SpriteGraphic& picture, const Ref<Sprite>& sprite) {
        // Assigns the sprite in any case but marks the layout only if it changed, so that the
        // repeated steps of a transition don't ask for a new layout each time.
        if (std::exchange(picture.m_Sprite, sprite) != sprite) Layout::Mark(picture.Host());
    }};

template <class T>
constexpr TargetProperty<T, bool> Enabled{[](const T& component) { return component.Enabled(); },
                                          [](T& component, const bool& enabled) { component.SetEnabled(enabled); }};

// Every step of a transition runs the action again.
using TweenAction = GlidoManagerV2::Action;
// The getter doesn't look at the manager. Its `Stop` only fills the place of a start value, which
// AlwaysTarget ignores.
constexpr TargetProperty<GlidoManagerV2, TweenAction> RunAction{
    [](const GlidoManagerV2&) { return TweenAction::Stop; },
    [](GlidoManagerV2& manager, const TweenAction& action) { manager.Run(action); }};
// Ignores the percentage too, so the new state's action runs from the first step on, not at the
// end.
TweenAction AlwaysTarget(float, const TweenAction&, const TweenAction& to) { return to; }

// Data refers to these names in `$type`, so changing one breaks the data that uses it. The value
// type of each property also decides what the element's values look like in data.
void RegisterElements() {
    using enum Axis;
    Add("StateToggleElement.LocalScale", Whole<P::LocalScale>(), Linear);
    Add("StateToggleElement.LocalPosition2D", P::LocalPositionXY, Linear);
    // Angle turns the short way round. Linear would go from 350 to 10 back through 180.
    Add("StateToggleElement.LocalRotation2D", PartOf<P::LocalAngles, &Vector3::z>(), Angle);
    Add("StateToggleElement.GraphicColor", Whole<P::GraphicColor>(), Linear);
    Add("StateToggleElement.SpriteRendererColor", P::SpriteColor, Linear);
    Add("StateToggleElement.CanvasGroupAlpha", Whole<P::GroupAlpha>(), Linear);

    Add("StateToggleElement.AnchoredPositionX", PartOf<P::AnchoredPosition, &Vector2::x>(), Linear);
    Add("StateToggleElement.AnchoredPositionY", PartOf<P::AnchoredPosition, &Vector2::y>(), Linear);
    Add("StateToggleElement.RectTransformSimpleAnchorsX", P::SimpleAnchors<Horizontal>, Linear);
    Add("StateToggleElement.RectTransformSimpleAnchorsY", P::SimpleAnchors<Vertical>, Linear);
    Add("StateToggleElement.RectTransformAnchorsX", P::Anchors<Horizontal>, Linear);
    Add("StateToggleElement.RectTransformAnchorsY", P::Anchors<Vertical>, Linear);
    Add("StateToggleElement.RectTransformOffsets", Offsets, Linear);
    Add("StateToggleElement.RectTransformMinOffsetX", PartOf<P::OffsetMin, &Vector2::x>(), Linear);
    Add("StateToggleElement.RectTransformMinOffsetY", PartOf<P::OffsetMin, &Vector2::y>(), Linear);
    Add("StateToggleElement.RectTransformMaxOffsetX", PartOf<P::OffsetMax, &Vector2::x>(), Linear);
    Add("StateToggleElement.RectTransformMaxOffsetY", PartOf<P::OffsetMax, &Vector2::y>(), Linear);
    Add("StateToggleElement.RectTransformPivotY", PartOf<P::Pivot, &Vector2::y>(), Linear);
    Add("StateToggleElement.RectTransformSizeX", SizeAlong<Horizontal>, Linear);
    Add("StateToggleElement.RectTransformSizeY", SizeAlong<Vertical>, Linear);
    Add("StateToggleElement.RectTransformSize", P::RectSize, Linear);

    Add("StateToggleElement.ImageSprite", PictureSprite, Switch);
    Add("StateToggleElement.ImagePixelsPerUnitMultiplier", Whole<Property<&SpriteGraphic::m_BorderDensity>>(), Switch);
    Add("StateToggleElement.SpriteRendererSprite", Whole<Property<&SpriteRenderer::m_Sprite>>(), Switch);

    // With ShowHide a flag that is on at either end stays on for nearly the whole transition, so
    // whatever fades out meanwhile isn't cut off at the start.
    Add("StateToggleElement.ToggleParticleEmission", Whole<Property<&Particles::m_Emission>>(), ShowHide);
    Add("StateToggleElement.ToggleShowMaskGraphic", Whole<Property<&Mask::m_ShowsGraphic>>(), ShowHide);
    Add("StateToggleElement.ToggleSceneObject", Whole<Property<&SceneObject::ActiveSelf, &SceneObject::SetActive>>(),
        ShowHide);
    Add("StateToggleElement.ToggleSceneBehaviour", Enabled<Component>, ShowHide);
    Add("StateToggleElement.ToggleRenderer", Enabled<Renderer>, ShowHide);

    Add("StateToggleElement.RunTweenAction", RunAction, AlwaysTarget);
}
AT_REGISTRATION(RegisterElements)

} // namespace

} // namespace library
