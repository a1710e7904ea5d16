/*
 * Implements the toggle elements that need more than a property and a rule: particle colours,
 * animator parameters, material colours and lists of objects. Lerp mixes two values, Apply writes
 * the result to the target, and Extract reads the target's present value. The animator elements
 * share one target type, which also looks up the parameter for validation. The registration at the
 * end makes the classes available to data.
 */
#include "library/interface/toggles/special_elements.h"

#include "engine/drawing/material.h"
#include "engine/records/data_class.h"
#include "library/values/impossible_case.h"

namespace library {

namespace StateToggleElement {

FIELDS(AnimatorParameterTarget, NoBase, animator, parameterName)
FIELDS(MaterialPropertyTarget, NoBase, spriteRenderer, propertyName)

Gradient ParticleSystemColor::LerpGradients(float f, const Gradient& from, const Gradient& to) {
    // Works on copies of the keys of `from` and overwrites them in place. The size check has to
    // come before the loops, since they index these copies by the position of a key in `to`.
    std::vector<ColorKey> colors = from.ColorKeys();
    std::vector<AlphaKey> alphas = from.AlphaKeys();
    if (colors.size() != to.ColorKeys().size() || alphas.size() != to.AlphaKeys().size()) return to;
    for (size_t i = 0; const ColorKey& end : to.ColorKeys()) {
        ColorKey& key = colors[i++];
        // Times move along with the colours: a key that goes from 0.2 to 0.6 is at 0.4 halfway.
        key = {Linear(f, key.color, end.color), Linear(f, key.time, end.time)};
    }
    for (size_t i = 0; const AlphaKey& end : to.AlphaKeys()) {
        AlphaKey& key = alphas[i++];
        key = {Linear(f, key.alpha, end.alpha), Linear(f, key.time, end.time)};
    }
    return {std::move(colors), std::move(alphas)};
}

ParticleColor ParticleSystemColor::Lerp(float percentage, const ParticleColor& from, const ParticleColor& to) const {
    using enum ParticleColorMode;
    ParticleColorMode mode = _target->m_StartColor.mode;
    ParticleColor mixed;
    switch (mode) {
    // A single colour is kept in `max`, so `min` plays no part here.
    case Color: return Linear(percentage, from.max, to.max);
    case TwoColors: return {Linear(percentage, from.min, to.min), Linear(percentage, from.max, to.max)};
    // Falls through because two gradients need the maximum mixed as well as the minimum.
    case TwoGradients: mixed.minGradient = LerpGradients(percentage, from.minGradient, to.minGradient); [[fallthrough]];
    case Gradient:
    case RandomColor:
        mixed.maxGradient = LerpGradients(percentage, from.maxGradient, to.maxGradient);
        mixed.mode = mode == TwoGradients ? TwoGradients : Gradient;
        return mixed;
    }
    throw ImpossibleCaseError(mode);
}

// Returns none both without an animator and without a match, so Validate reports the two alike, as
// not found.
Option<AnimatorParameter> AnimatorParameterTarget::GetCurrentParameter() const {
    if (!animator) return None::_;
    for (const AnimatorParameter& parameter : animator->Parameters())
        if (parameter.name == parameterName) return Option<AnimatorParameter>::Some(parameter);
    return None::_;
}

std::vector<ValidationError> AnimatorParameterTarget::Validate(ParameterType type) const {
    Option<AnimatorParameter> parameter = GetCurrentParameter();
    std::string subject = "Parameter `" + parameterName + "`";
    if (!parameter) return {{subject + " not found", animator, ErrorCategory::TodoForRelease_MightNotFullyWork}};
    if (parameter->type == type) return {};
    return {{subject + " is not of type `" + ToText(type) + "`", animator, ErrorCategory::Critical_BadSetup}};
}

void MaterialProperty::Apply(const Color& color) {
    _target.spriteRenderer->OwnMaterial().SetColor(_target.propertyName, color);
}

Color MaterialProperty::Extract() const {
    const Material* material = _target.spriteRenderer->ShownMaterial();
    // Without a material the value reads as a default Color.
    return material ? material->GetColor(_target.propertyName) : Color();
}

void ToggleParticlesEmissions::Apply(const bool& emits) {
    for (Ref<Particles> system : _target)
        if (system) system->m_Emission = emits;
}

void ToggleSceneObjects::Apply(const bool& active) {
    for (Ref<SceneObject> object : _target)
        if (object) object->SetActive(active);
}

bool ToggleSceneObjects::Extract() const {
    // An empty list, or one with only missing objects, reads as false. If some objects are active
    // and others not, the next Apply brings them all to the same state.
    return std::ranges::any_of(_target, [](Ref<SceneObject> object) { return object && object->ActiveSelf(); });
}

// The name comes from the class itself, so renaming a class changes the `$type` that data has to
// use.
template <class... T>
static void RegisterElements() {
    (RegisterData<T>("StateToggleElement." + ReadableName(typeid(T))), ...);
}
AT_REGISTRATION(RegisterElements<ParticleSystemColor, AnimatorParameterInt, AnimatorParameterBool, MaterialProperty,
                                 ToggleParticlesEmissions, ToggleSceneObjects>)

} // namespace StateToggleElement

} // namespace library
