#pragma once

#include "engine/drawing/sprite_renderer.h"
#include "engine/motion/animator.h"
#include "engine/motion/particles.h"
#include "engine/objects/scene_object.h"
#include "library/core/validation.h"
#include "library/interface/toggles/state_toggle_element.h"

namespace library {

// The toggle elements whose target or rule doesn't fit a row of element_kinds.cpp.
namespace StateToggleElement {

// Mixes by the colour mode that the target has now, whatever the modes of the two values are.
class ParticleSystemColor final : public ElementBase<Ref<Particles>, ParticleColor> {
public:
    // Mixes key by key. Returns `to` if the gradients differ in their numbers of keys.
    static Gradient LerpGradients(float f, const Gradient& from, const Gradient& to);

    Object* MaybeGetObjectTarget() const override { return _target.Target(); }

private:
    ParticleColor Lerp(float percentage, const ParticleColor& from, const ParticleColor& to) const override;
    void Apply(const ParticleColor& color) override { _target->m_StartColor = color; }
    ParticleColor Extract() const override { return _target->m_StartColor; }
};

struct AnimatorParameterTarget {
    Ref<Animator> animator;
    std::string parameterName;

    void SetInteger(int32_t value) const { animator->SetInt(parameterName, value); }
    int32_t GetInteger() const { return animator->GetInt(parameterName); }
    void SetBool(bool value) const { animator->SetBool(parameterName, value); }
    bool GetBool() const { return animator->GetBool(parameterName); }
    void SetFloat(float value) const { animator->SetFloat(parameterName, value); }
    float GetFloat() const { return animator->GetFloat(parameterName); }

    Option<AnimatorParameter> GetCurrentParameter() const;
    // Reports a parameter that is missing or has another type.
    std::vector<ValidationError> Validate(ParameterType type) const;
    void Fields(FieldList& list);
};

class AnimatorParameterInt final : public ElementBaseInstantEffect<AnimatorParameterTarget, int32_t>,
                                   public ICustomValidationServices {
public:
    using Target = AnimatorParameterTarget;

    Object* MaybeGetObjectTarget() const override { return _target.animator.Target(); }
    std::vector<ValidationError> Validate() const override { return _target.Validate(ParameterType::Int); }

private:
    void Apply(const int32_t& value) override { _target.SetInteger(value); }
    int32_t Extract() const override { return _target.GetInteger(); }
};

class AnimatorParameterBool final : public ElementBaseInstantEffect<AnimatorParameterTarget, bool>,
                                    public ICustomValidationServices {
public:
    Object* MaybeGetObjectTarget() const override { return _target.animator.Target(); }
    std::vector<ValidationError> Validate() const override { return _target.Validate(ParameterType::Bool); }

private:
    void Apply(const bool& value) override { _target.SetBool(value); }
    bool Extract() const override { return _target.GetBool(); }
};

struct MaterialPropertyTarget {
    Ref<SpriteRenderer> spriteRenderer;
    std::string propertyName; // of a colour, such as "_Color"

    void Fields(FieldList& list);
};

// Drives a colour of the renderer's own material.
class MaterialProperty final : public ElementBase<MaterialPropertyTarget, Color> {
public:
    using Target = MaterialPropertyTarget;

    Object* MaybeGetObjectTarget() const override { return _target.spriteRenderer.Target(); }

private:
    Color Lerp(float percentage, const Color& from, const Color& to) const override {
        return Linear(percentage, from, to);
    }
    void Apply(const Color& color) override;
    Color Extract() const override;
};

// Switches a flag on each object of a list. Skips the objects that are missing.
template <class T>
class ToggleEach : public ElementBase<Refs<T>, bool> {
public:
    Object* MaybeGetObjectTarget() const override {
        auto first = std::ranges::find_if(this->_target, &RefBase::Alive);
        return first == this->_target.end() ? nullptr : (*first).Target();
    }

private:
    bool Lerp(float percentage, const bool& from, const bool& to) const override {
        return ShowHide(percentage, from, to);
    }
};

// Reads the first system's flag.
class ToggleParticlesEmissions final : public ToggleEach<Particles> {
    void Apply(const bool& emits) override;
    bool Extract() const override { return _target[0] && _target[0]->m_Emission; }
};

// Reads true if any of the objects is active.
class ToggleSceneObjects final : public ToggleEach<SceneObject> {
    void Apply(const bool& active) override;
    bool Extract() const override;
};

} // namespace StateToggleElement

} // namespace library
