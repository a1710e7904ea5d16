/*
 * Declares the timeline elements that act at one moment instead of over a span. Each class holds
 * references to what it acts on and the setting to apply, names its main target through
 * `getTarget`, and puts its effect in `invoke`. The base class decides when that effect happens,
 * so a new callback supplies only the target, the effect and its fields, and overrides `isValid`
 * if it needs more than one reference.
 */
#pragma once

#include "library/core/ranges.h"
#include "library/core/validation.h"
#include "library/tweens/serialized/glido_manager_v2.h"

namespace engine {
// Declarations are enough for the references held below. Methods that use members of these types
// have to be defined in the .cpp file, where the types are complete.
class Label;
class Particles;
class SpriteGraphic;
class Renderer;
class Sprite;
class SpriteRenderer;
class TextRenderer;
} // namespace engine

namespace library {

// Base class of the elements of a `GlidoManagerV2` that do one thing when the timeline passes their time, or is reset
// across it. They do nothing once a target has been destroyed.
class CallbackBase : public ISerializedTweenTimelineCallback {
public:
    enum class InvokeOn : uint8_t { Forward, Backward, Both };

    // By default nothing happens on the way back, so playing in reverse does not undo the effect.
    InvokeOn _invokeOn = InvokeOn::Forward;

    // The end time of a callback equals its start time. `trySetDuration` is not overridden, so
    // attempts to stretch one are ignored.
    float duration() const override { return 0; }
    void setRelativeTimePassed(const TweenMove& move) override;
    void Fields(FieldList& list) override;

protected:
    // A derived class returns false to act only when the timeline is played across it and not when
    // it is reset.
    virtual bool shouldInvokeOnReset() const { return true; }
    // `setRelativeTimePassed` calls this only after `isValid` has returned true. The overrides
    // rely on that, so any other caller has to check first.
    virtual void invoke() = 0;
};
ENUM_NAMES(CallbackBase::InvokeOn, Forward, Backward, Both)

class EnableSceneObjectCallback final : public CallbackBase {
public:
    Ref<SceneObject> _sceneObject;
    // A fixed state, not a toggle: with `Both`, passing backwards sets the same state again.
    // Reversing the effect takes a second callback with the opposite state and `Backward`.
    bool _state = false;

    // Declared because the other constructor would otherwise suppress it, and a record must exist
    // before its fields can be filled.
    EnableSceneObjectCallback() = default;
    EnableSceneObjectCallback(Ref<SceneObject> sceneObject, bool state)
        : _sceneObject(sceneObject)
        , _state(state) {}

    Object* getTarget() const override { return _sceneObject.Target(); }
    void invoke() override;
    void Fields(FieldList& list) override;
};

class EnableBehaviourCallback final : public CallbackBase {
public:
    Ref<Component> _behaviour;
    bool _state = false;

    Object* getTarget() const override { return _behaviour.Target(); }
    void invoke() override { _behaviour->SetEnabled(_state); }
    void Fields(FieldList& list) override;
};

class EnableRendererCallback final : public CallbackBase {
public:
    Ref<Renderer> _renderer;
    bool _state = false;

    Object* getTarget() const override { return _renderer.Target(); }
    void invoke() override;
    void Fields(FieldList& list) override;
};

class ChangeImageSprite final : public CallbackBase {
public:
    Ref<SpriteGraphic> _image;
    Ref<Sprite> _sprite;

    Object* getTarget() const override { return _image.Target(); }
    // The new sprite is required as well, so this callback cannot be used to empty a picture.
    bool isValid() const override { return _image && _sprite; }
    void invoke() override;
    void Fields(FieldList& list) override;
};

class ParticleSystemBase : public CallbackBase {
public:
    // Starts with one empty reference, so a new callback stays invalid until that entry is filled
    // or replaced.
    Refs<Particles> _particleSystems{Ref<Particles>()};

    Object* getTarget() const override;
    bool isValid() const override;
    // Final, so derived classes decide only what happens to one system, while the loop over the
    // list stays in one place.
    void invoke() final;
    void Fields(FieldList& list) override;

protected:
    virtual void invokeFor(Particles& system) const = 0;
};

class ParticleSystemPlay final : public ParticleSystemBase {
public:
    bool _withChildren = false;

    void invokeFor(Particles& system) const override;
    void Fields(FieldList& list) override;
};

class ParticleSystemStop final : public ParticleSystemBase {
public:
    enum class StopBehavior { StopEmittingAndClear, StopEmitting };

    bool _withChildren = false;
    // By default only the emission ends and particles already in the air live on. The other choice
    // removes them as well.
    StopBehavior _stopBehavior = StopBehavior::StopEmitting;

    void invokeFor(Particles& system) const override;
    void Fields(FieldList& list) override;
};
ENUM_NAMES(ParticleSystemStop::StopBehavior, StopEmittingAndClear, StopEmitting)

// Runs an action on another `GlidoManagerV2`, which then plays on its own.
class TweenManagerCallback final : public CallbackBase {
public:
    Ref<GlidoManagerV2> _manager;
    GlidoManagerV2::Action _action = GlidoManagerV2::Action::PlayForwards;

    Object* getTarget() const override { return _manager.Target(); }
    void invoke() override { _manager->Run(_action); }
    void Fields(FieldList& list) override;
};

// Writes `_template` into a text, with a random number in place of each "{0}".
template <class Text>
class RandomNumberCallback : public CallbackBase {
public:
    Ref<Text> _text;
    std::string _template = "{0}";
    MinMaxInt _range; // the maximum is excluded

    RandomNumberCallback() = default;
    RandomNumberCallback(Ref<Text> text, MinMaxInt range)
        : _text(text)
        , _range(range) {}

    Object* getTarget() const override { return _text.Target(); }
    void invoke() override;
    void Fields(FieldList& list) override;
};

// Gives one instance of the template a name under which it can be recorded. Constructors are not
// inherited unasked, so the `using` brings in the one with a text and a range, which stays public
// as in the base.
class RandomNumberInRangeEngineTextCallback final : public RandomNumberCallback<TextRenderer> {
    using RandomNumberCallback::RandomNumberCallback;
};
class RandomNumberInRangeTextCallback final : public RandomNumberCallback<Label> {
    using RandomNumberCallback::RandomNumberCallback;
};

template <class Target>
class RandomSpriteCallback : public CallbackBase, public ICustomValidationServices {
public:
    Ref<Target> _renderer;
    Refs<Sprite> _sprites;

    Object* getTarget() const override { return _renderer.Target(); }
    // An empty list counts as invalid, because there would be nothing to pick from. `Validate`
    // reports the same condition as an error.
    bool isValid() const override { return _renderer && !_sprites.empty(); }
    void invoke() override;
    std::vector<ValidationError> Validate() const override;
    void Fields(FieldList& list) override;
};

class RandomSpriteInSpriteRendererCallback final : public RandomSpriteCallback<SpriteRenderer> {};
class RandomSpriteInImageCallback final : public RandomSpriteCallback<SpriteGraphic> {};

// Keeps other files from instantiating these templates themselves. They link to the single copies
// made in the .cpp file, where the bodies are.
extern template class RandomNumberCallback<TextRenderer>;
extern template class RandomNumberCallback<Label>;
extern template class RandomSpriteCallback<SpriteRenderer>;
extern template class RandomSpriteCallback<SpriteGraphic>;

} // namespace library
