/*
 * Fills the catalogue from which stored timelines get their tweeners, one factory for each name.
 * Most rows join a name, a getter and setter pair and a tool colour, and `Add` or
 * `AddBetweenTargets` wraps them in a factory that makes a new tweener holding the three. While
 * playing, the base class turns time into an eased fraction, `lerp` mixes the two ends by it, and
 * `set` writes the result through the row's setter. `TurnAboutX` and `UpdateLayout` are classes of
 * their own, because the first remembers angles between steps and the second has no value to mix.
 */
#include "engine/drawing/material.h"
#include "engine/interface/scroll_view.h"
#include "engine/interface/sprite_graphic.h"
#include "engine/records/data_class.h"
#include "engine/sound/sound_source.h"
#include "library/tweens/serialized/serialized_tweener_v2.h"
#include "library/tweens/serialized/target_properties.h"

namespace library {

// The catalogue of tweeners. Data names them with a prefix: "$type": "tweeners.LocalScale".
namespace {

namespace P = TargetProperties;
using namespace TweenerColors;

// Has whatever value `Color` takes by default, which is also what the base class returns from
// `editorColor`.
constexpr Color White;

// A tweener whose name, property and colour come from a row of the catalogue.
template <class Base, class Target, class Value>
class PropertyTweener : public Base {
public:
    PropertyTweener(std::string_view name, TargetProperty<Target, Value> property, Color color)
        : m_Name(name)
        , m_Property(property)
        , m_Color(color) {}

    std::string_view KindName() const override { return m_Name; }
    Color editorColor() const override { return m_Color; }

protected:
    // Neither this nor `set` checks the target. `current` and `applyStateAt` do so before they
    // call them, and any new caller must do the same.
    Value get() const override { return m_Property.get(*this->_target); }
    void set(const Value& value) override { m_Property.set(*this->_target, value); }

    // A view, not a copy, so the text must outlive the tweener. The rows pass string literals,
    // which last as long as the program.
    const std::string_view m_Name;
    const TargetProperty<Target, Value> m_Property;
    const Color m_Color;
};

// Reads its start and end from two other objects at every step, so it follows markers that move.
template <class Target, class Value>
class BetweenTargets final : public PropertyTweener<SerializedTweenerV2<Target, Value, Ref<Target>>, Target, Value> {
public:
    using BetweenTargets::PropertyTweener::PropertyTweener;

    // Once the target or either marker is gone, `applyStateAt` does nothing, and the target stays
    // where the last step put it.
    bool isValid() const override { return this->_target && this->_start && this->_end; }

private:
    Value lerp(float percentage) const override {
        // The markers are read with the same getter as the target, which is why all three share
        // one type. With markers at 2 and 6, a percentage of 0.25 gives 3. If the second has moved
        // to 10 by the time the percentage is 0.5, that step gives 6.
        auto read = this->m_Property.get;
        return TweenerValues::lerp(read(*this->_start), read(*this->_end), percentage);
    }
};

// Beyond 90 degrees about x, the angles that a rotation reads back as are another spelling of it, so a turn goes on
// from the angles that it has set itself, unless something else has turned the object since.
class TurnAboutX final : public SerializedValueTweener<SceneObject, float> {
public:
    std::string_view KindName() const override { return "tweeners.LocalRotationX"; }
    Color editorColor() const override { return cRotation; }

private:
    // If the object still reads back as it did right after the last write, nothing else has turned
    // it and the remembered angles hold. For example, 120 degrees about x may read back as (60,
    // 180, 180). Going on from that would carry 180 into y and z, while the remembered angles keep
    // them as they were.
    Vector3 Angles() const { return _target->LocalAngles() == m_ReadBack ? m_Angles : _target->LocalAngles(); }
    float get() const override { return Angles().x; }
    void set(const float& value) override {
        // Fetched before the write, so that y and z come from the remembered angles or, after an
        // outside turn, from the object's new ones.
        m_Angles = Angles();
        m_Angles.x = value;
        _target->SetLocalAngles(m_Angles);
        // Has to follow the write, since the next comparison needs the object's own spelling of
        // the angles and not the one passed in.
        m_ReadBack = _target->LocalAngles();
    }

    Vector3 m_Angles, m_ReadBack; // as set, and as they read back
};

// Writes no value of its own. Each step within its duration marks the target's host for layout,
// whatever the time is.
class UpdateLayout final : public SerializedTweenerUnit<Rectangle> {
public:
    void applyStateAt(float) override {
        // `setRelativeTimePassed` calls this directly, without a validity check, so a destroyed
        // target has to be caught here.
        if (_target) Layout::Mark(_target->Host());
    }
};

template <class Target, class Value>
void Add(std::string_view name, TargetProperty<Target, Value> property, Color color) {
    using Tweener = PropertyTweener<SerializedValueTweener<Target, Value>, Target, Value>;
    // Rows with equal target and value types share one C++ class: `LocalPositionX` and
    // `LocalScaleX` differ only in the arguments captured here. The capture is by value because
    // the factory is used after this function has returned.
    RegisterDataKind([=] { return std::shared_ptr<Data>(new Tweener(name, property, color)); });
}

template <class Target, class Value>
void AddBetweenTargets(std::string_view name, TargetProperty<Target, Value> property, Color color) {
    // The markers have the same type as the target, so a row that moves a `Rectangle` also takes
    // its ends from two of them.
    RegisterDataKind([=] { return std::shared_ptr<Data>(new BetweenTargets<Target, Value>(name, property, color)); });
}

using Position = Property<&SceneObject::Position, &SceneObject::SetPosition>;
using LocalRotation = Property<&SceneObject::LocalRotation, &SceneObject::SetLocalRotation>;
using SizeDelta = Property<&Rectangle::SizeDelta, &Rectangle::SetSizeDelta>;
using ScrollPosition = Property<&ScrollView::NormalizedPosition, &ScrollView::SetNormalizedPosition>;

constexpr TargetProperty<SceneObject, Vector2> PositionXY{
    [](const SceneObject& object) { return object.Position().XY(); },
    [](SceneObject& object, const Vector2& value) {
        // The depth is read at the moment of writing, so a change made to z by something else
        // during the tween is kept.
        object.SetPosition({value, object.Position().z});
    }};

// Along an axis on which the parent has no size, the local scale stays.
void SetWorldScale(SceneObject& object, const Vector3& scale) {
    // Divides the wanted scale by the parent's, axis by axis. Under a parent scaled (2, 0, 4), a
    // wanted (6, 6, 6) gives a local x of 3 and z of 1.5, while y keeps its old value instead of
    // being divided by zero. Without a parent, the local scale is the wanted one.
    Vector3 above = object.Parent() ? object.Parent()->Scale() : Vector3::One(), local = object.LocalScale();
    for (auto axis : {&Vector3::x, &Vector3::y, &Vector3::z})
        if (above.*axis != 0) local.*axis = scale.*axis / above.*axis;
    object.SetLocalScale(local);
}
constexpr TargetProperty<SceneObject, Vector3> WorldScale{[](const SceneObject& object) { return object.Scale(); },
                                                          SetWorldScale};

// Reads only the least anchor but writes both, so the first step on a rectangle with separate
// anchors brings them together in one point.
constexpr TargetProperty<Rectangle, Vector2> PointAnchor{
    [](const Rectangle& rectangle) { return rectangle.AnchorMin(); },
    [](Rectangle& rectangle, const Vector2& anchor) {
        rectangle.SetAnchorMax(anchor);
        rectangle.SetAnchorMin(anchor);
    }};

// The target is the material itself and not something drawn with it, so whatever shares that
// material changes colour too.
constexpr TargetProperty<Material, Color> MaterialColor{
    [](const Material& material) { return material.m_Color; },
    [](Material& material, const Color& color) { material.m_Color = color; }};

// A renderer without a size of its own draws at its sprite's size.
struct SpriteSize {
    using Target = SpriteRenderer;
    using Value = Vector2;
    // `PartOf` reads the whole size before it replaces one number. By returning the drawn size, a
    // tween of the width also stores the drawn height in `m_Size`, instead of a height that was
    // never set.
    static Vector2 Get(const SpriteRenderer& renderer) {
        return renderer.m_Sprite ? renderer.Area().Size() : renderer.m_Size;
    }
    static void Set(SpriteRenderer& renderer, Vector2 size) { renderer.m_Size = size; }
};

// Takes only `Value` from its base. `Target`, `Get` and `Set` hide the base's, so `Whole` and
// `PartOf` make tweeners that accept a `SpriteGraphic` and no other graphic.
struct PictureColor : P::GraphicColor {
    using Target = SpriteGraphic;
    static Color Get(const SpriteGraphic& picture) { return picture.m_Color; }
    static void Set(SpriteGraphic& picture, const Color& color) { picture.m_Color = color; }
};

// The strings are what stored data refers to, so changing one cuts off the data that uses it.
void RegisterTweeners() {
    using enum Axis;
    AddBetweenTargets("tweeners.PositionBetweenTargets", Whole<Position>(), cPosition);
    AddBetweenTargets("tweeners.PositionBetweenTargetsXY", PositionXY, cPosition);
    AddBetweenTargets("tweeners.ScaleBetweenTargets", WorldScale, cScale);
    AddBetweenTargets("tweeners.RectSizeBetweenTargets", P::RectSize, White);

    Add("tweeners.ScrollRectNormalizedPosition", Whole<ScrollPosition>(), cPosition);
    Add("tweeners.AnchoredPosition", Whole<P::AnchoredPosition>(), cPosition);
    Add("tweeners.AnchoredPositionX", PartOf<P::AnchoredPosition, &Vector2::x>(), cPosition);
    Add("tweeners.AnchoredPositionY", PartOf<P::AnchoredPosition, &Vector2::y>(), cPosition);
    Add("tweeners.PivotY", PartOf<P::Pivot, &Vector2::y>(), cPosition);
    Add("tweeners.RectTransformOffsetMin", Whole<P::OffsetMin>(), cAnchors);
    Add("tweeners.RectTransformOffsetMax", Whole<P::OffsetMax>(), cAnchors);
    // These three rows drive `SizeDelta`, whereas `RectSizeBetweenTargets` above reads and writes
    // the actual size.
    Add("tweeners.RectTransformSize", Whole<SizeDelta>(), cAnchors);
    Add("tweeners.RectTransformSizeX", PartOf<SizeDelta, &Vector2::x>(), cAnchors);
    Add("tweeners.RectTransformSizeY", PartOf<SizeDelta, &Vector2::y>(), cAnchors);
    Add("tweeners.RectTransformSimpleAnchors", PointAnchor, cAnchors);
    // One number places both anchors of the axis. The `RectTransformAnchorsX` and
    // `RectTransformAnchorsY` rows take a pair instead, so they can also move the anchors apart,
    // as from (0.5, 0.5) to (0, 1).
    Add("tweeners.RectTransformSimpleAnchorsX", P::SimpleAnchors<Horizontal>, cAnchors);
    Add("tweeners.RectTransformSimpleAnchorsY", P::SimpleAnchors<Vertical>, cAnchors);
    Add("tweeners.RectTransformAnchorsX", P::Anchors<Horizontal>, cAnchors);
    Add("tweeners.RectTransformAnchorsY", P::Anchors<Vertical>, cAnchors);
    RegisterData<UpdateLayout>("tweeners.UpdateLayout");

    Add("tweeners.LocalPosition", Whole<P::LocalPosition>(), cPosition);
    Add("tweeners.LocalPositionXY", P::LocalPositionXY, cPosition);
    Add("tweeners.LocalPositionX", PartOf<P::LocalPosition, &Vector3::x>(), cPosition);
    Add("tweeners.LocalPositionY", PartOf<P::LocalPosition, &Vector3::y>(), cPosition);
    Add("tweeners.LocalPositionZ", PartOf<P::LocalPosition, &Vector3::z>(), cPosition);
    Add("tweeners.LocalScale", Whole<P::LocalScale>(), cScale);
    Add("tweeners.LocalScaleX", PartOf<P::LocalScale, &Vector3::x>(), cScale);
    Add("tweeners.LocalScaleY", PartOf<P::LocalScale, &Vector3::y>(), cScale);
    Add("tweeners.LocalScaleZ", PartOf<P::LocalScale, &Vector3::z>(), cScale);
    Add("tweeners.LocalRotation", Whole<LocalRotation>(), cRotation);
    // Drives the same angle as `LocalRotationZ` below, so the two names behave alike.
    Add("tweeners.LocalRotation2D", PartOf<P::LocalAngles, &Vector3::z>(), cRotation);
    RegisterDataKind([] { return std::shared_ptr<Data>(new TurnAboutX); });
    Add("tweeners.LocalRotationY", PartOf<P::LocalAngles, &Vector3::y>(), cRotation);
    Add("tweeners.LocalRotationZ", PartOf<P::LocalAngles, &Vector3::z>(), cRotation);

    Add("tweeners.ImageColor", Whole<PictureColor>(), cColor);
    Add("tweeners.GraphicColor", Whole<P::GraphicColor>(), cColor);
    // `ImageColor` writes the alpha as well, so where both run on one picture at once, the one
    // applied later decides it.
    Add("tweeners.ImageAlpha", PartOf<PictureColor, &Color::a>(), cAlpha);
    Add("tweeners.ImageFillAmount", Whole<Property<&SpriteGraphic::m_FillAmount>>(), White);
    Add("tweeners.CanvasGroupAlpha", Whole<P::GroupAlpha>(), cAlpha);
    Add("tweeners.SpriteRendererColor", P::SpriteColor, cColor);
    Add("tweeners.SpriteRendererSizeX", PartOf<SpriteSize, &Vector2::x>(), cScale);
    Add("tweeners.SpriteRendererSizeY", PartOf<SpriteSize, &Vector2::y>(), cScale);
    Add("tweeners.MaterialColor", MaterialColor, cColor);
    Add("tweeners.AudioSourceVolume", Whole<Property<&SoundSource::m_Volume>>(), White);
}
AT_REGISTRATION(RegisterTweeners)

} // namespace

} // namespace library
