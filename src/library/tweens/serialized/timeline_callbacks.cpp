/*
 * Carries out the one-off actions of a timeline, such as switching objects, swapping sprites and
 * starting particles. Every move of the timeline that reaches a callback goes through
 * `CallbackBase::setRelativeTimePassed`, which filters by reset, direction and validity before it
 * calls the `invoke` of the derived class. The field lists at the top and the record list at the
 * end tie the classes to their stored data.
 */
#include "library/tweens/serialized/timeline_callbacks.h"

#include "engine/drawing/sprite_renderer.h"
#include "engine/drawing/text_renderer.h"
#include "engine/interface/label.h"
#include "engine/interface/sprite_graphic.h"
#include "engine/motion/particles.h"
#include "engine/objects/scene_object.h"
#include "engine/records/data_class.h"
#include "library/core/random.h"
#include "library/core/random_picks.h"

namespace library {

FIELDS(CallbackBase, Data, _invokeOn)
FIELDS(EnableSceneObjectCallback, CallbackBase, _sceneObject, _state)
FIELDS(EnableBehaviourCallback, CallbackBase, _behaviour, _state)
FIELDS(EnableRendererCallback, CallbackBase, _renderer, _state)
FIELDS(ChangeImageSprite, CallbackBase, _image, _sprite)
FIELDS(ParticleSystemBase, CallbackBase, _particleSystems)
FIELDS(ParticleSystemPlay, ParticleSystemBase, _withChildren)
FIELDS(ParticleSystemStop, ParticleSystemBase, _withChildren, _stopBehavior)
FIELDS(TweenManagerCallback, CallbackBase, _manager, _action)
template <class Text>
FIELDS(RandomNumberCallback<Text>, CallbackBase, _text, _template, _range)
template <class Target>
FIELDS(RandomSpriteCallback<Target>, CallbackBase, _renderer, _sprites)

void CallbackBase::setRelativeTimePassed(const TweenMove& move) {
    // A reset that gets past this line must still match the direction below: moving backwards, it
    // leaves a callback set to `Forward` alone.
    if (move.isReset && !shouldInvokeOnReset()) return;
    InvokeOn direction = move.playingForwards ? InvokeOn::Forward : InvokeOn::Backward;
    // Validity is tested at the moment of the call, because the `invoke` methods use their targets
    // without checking them.
    if ((_invokeOn == InvokeOn::Both || _invokeOn == direction) && isValid()) invoke();
}

void EnableSceneObjectCallback::invoke() {
    if (_sceneObject->ActiveSelf() != _state) _sceneObject->SetActive(_state);
}

void EnableRendererCallback::invoke() { _renderer->SetEnabled(_state); }

void ChangeImageSprite::invoke() {
    _image->m_Sprite = _sprite;
    // The new sprite may differ in size from the old one, so the layout has to be worked out
    // again.
    Layout::Mark(_image->Host());
}

Object* ParticleSystemBase::getTarget() const { return _particleSystems.empty() ? nullptr : _particleSystems[0].Get(); }

bool ParticleSystemBase::isValid() const {
    // `all_of` is true for an empty list, hence the separate test. One destroyed system holds back
    // the whole callback, including the systems that are still alive.
    return !_particleSystems.empty() && std::ranges::all_of(_particleSystems, &RefBase::Alive);
}

void ParticleSystemBase::invoke() {
    for (Ref<Particles> system : _particleSystems) invokeFor(*system);
}

void ParticleSystemPlay::invokeFor(Particles& system) const { system.Play(_withChildren); }

void ParticleSystemStop::invokeFor(Particles& system) const {
    system.Stop(_withChildren, _stopBehavior == StopBehavior::StopEmittingAndClear);
}

template <class Text>
void RandomNumberCallback<Text>::invoke() {
    constexpr std::string_view Slot = "{0}";
    // Turns the excluded maximum into the last allowed number: a range of 1 to 4 draws from 1 to
    // 3. An empty or reversed range, such as 5 to 5, gives its minimum.
    int32_t last = _range.max > _range.min ? _range.max - 1 : _range.min;
    std::string text = _template, number = std::to_string(Misc::Random(_range.min, last));
    // The number is drawn once, so "{0}/{0}" becomes "7/7". The search goes on behind the inserted
    // digits.
    for (size_t at = 0; (at = text.find(Slot, at)) != text.npos; at += number.size())
        text.replace(at, Slot.size(), number);
    _text->m_Text = text;
}

template <class Target>
void RandomSpriteCallback<Target>::invoke() {
    // Needs at least one sprite, which `isValid` has established before the call.
    _renderer->m_Sprite = RandomItem(_sprites);
    Layout::Mark(_renderer->Host());
}

template <class Target>
std::vector<ValidationError> RandomSpriteCallback<Target>::Validate() const {
    if (!_sprites.empty()) return {};
    return {{"No sprites defined!", getTarget(), ErrorCategory::Critical_EmptyCollection}};
}

// The template bodies are in this file, so a new kind of text or sprite target needs a line here
// and its `extern` counterpart in the header.
template class RandomNumberCallback<TextRenderer>;
template class RandomNumberCallback<Label>;
template class RandomSpriteCallback<SpriteRenderer>;
template class RandomSpriteCallback<SpriteGraphic>;

RECORDS(EnableSceneObjectCallback, EnableBehaviourCallback, EnableRendererCallback, ChangeImageSprite,
        ParticleSystemPlay, ParticleSystemStop, TweenManagerCallback, RandomNumberInRangeEngineTextCallback,
        RandomNumberInRangeTextCallback, RandomSpriteInSpriteRendererCallback, RandomSpriteInImageCallback)

} // namespace library
