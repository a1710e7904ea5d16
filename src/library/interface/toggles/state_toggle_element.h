#pragma once

#include "engine/records/fields.h"
#include "library/values/option.h"

#include <span>

namespace library {

namespace StateToggleElement {

struct StateName {
    std::string displayName;
    int32_t serializedIndex;
};

// One property that a state toggle drives. The kinds are listed in element_kinds.cpp.
class IElementBase : public Data {
public:
    // Makes room for a value for each of the states, and names the values. There must be at least one state.
    virtual void SetValuesCount(std::span<const StateName> states) = 0;
    // Writes the value at `percentage` between the start value and the value of the state `toIndex`. Throws an
    // OutOfRangeError if there is no value for that state. Skips a target that is missing or destroyed.
    virtual void FrameStep(float percentage, int32_t toIndex) = 0;
    // Takes the target's present value as the start value.
    virtual void RegisterTransitionStart() = 0;
    virtual Object* MaybeGetObjectTarget() const = 0;

    // For authors. Stores the target's present value as the value of every state.
    virtual void CopyToAll() {}
    // For authors. Passes the target's present value to the archive; with `write`, then writes it to the target.
    virtual void CurrentEditor(Archive& /*archive*/, bool /*write*/) {}
};

using Elements = std::vector<std::shared_ptr<IElementBase>>;

// Returns a name for each position up to the states' largest index, given the number of values there are now. An
// existing value that no state uses is named "???".
std::vector<std::string> NamesByIndex(std::span<const StateName> states, size_t oldCount);
[[noreturn]] void ThrowNoValue(int32_t index, size_t count);

// The value of one state. Data holds the bare value; `SetValuesCount` gives it its name.
template <class Value>
struct ValueWrapper {
    Value value{};
    std::string DisplayName;

    friend void Transfer(Archive& archive, ValueWrapper& wrapper) {
        using engine::Transfer;
        Transfer(archive, wrapper.value);
    }
};

// The rules by which a value gets from `from` to `to`.
template <class Value>
Value Linear(float percentage, const Value& from, const Value& to) {
    return percentage >= 1 ? to : engine::Lerp(from, to, Clamp01(percentage));
}
template <class Value>
Value Switch(float percentage, const Value& from, const Value& to) {
    return percentage > 0.01f ? to : from;
}
// Turns the shorter way, in degrees.
float Angle(float percentage, const float& from, const float& to);
// Switches on at the start of a transition and off at its end, so that the target is seen fading.
bool ShowHide(float percentage, const bool& from, const bool& to);

// An element with a target and a value for each state.
template <class Target, class Value>
class ElementBase : public IElementBase {
public:
    std::vector<ValueWrapper<Value>> _values; // by the states' serialized indices
    Target _target;

    // Returns the target's present value, or the default value without a target.
    Value Current() const { return MaybeGetObjectTarget() ? Extract() : Value{}; }

    void SetValuesCount(std::span<const StateName> states) override {
        std::vector<std::string> names = NamesByIndex(states, _values.size());
        _values.resize(names.size());
        for (size_t i = 0; i < names.size(); i++) _values[i].DisplayName = names[i];
    }
    void FrameStep(float percentage, int32_t toIndex) override {
        if (!maybeTransitionStartValue) RegisterTransitionStart();
        if (static_cast<size_t>(toIndex) >= _values.size()) ThrowNoValue(toIndex, _values.size());
        if (MaybeGetObjectTarget())
            Apply(Lerp(percentage, *maybeTransitionStartValue, _values[static_cast<size_t>(toIndex)].value));
    }
    void RegisterTransitionStart() override { maybeTransitionStartValue = Option<Value>::Some(Current()); }

    void CopyToAll() override {
        for (ValueWrapper<Value>& entry : _values) entry.value = Current();
    }
    void CurrentEditor(Archive& archive, bool write) override {
        ValueWrapper<Value> current{Current()};
        Transfer(archive, current);
        if (write && MaybeGetObjectTarget()) Apply(current.value);
    }
    void Fields(FieldList& list) override { list("_values, _target", {_values, _target}); }

protected:
    // These are called only while `MaybeGetObjectTarget` returns an object.
    virtual Value Lerp(float percentage, const Value& from, const Value& to) const = 0;
    virtual void Apply(const Value& value) = 0;
    virtual Value Extract() const = 0;

private:
    Option<Value> maybeTransitionStartValue;
};

// An element that switches to the new value as soon as a transition is under way.
template <class Target, class Value>
class ElementBaseInstantEffect : public ElementBase<Target, Value> {
protected:
    Value Lerp(float percentage, const Value& from, const Value& to) const override {
        return Switch(percentage, from, to);
    }
};

// Groups elements: they follow the toggle as if they stood in its own list.
class DelegateToAnotherStateToggle final : public IElementBase {
public:
    std::string _commentWhyWeNeedThis;
    Elements _elements;

    void SetValuesCount(std::span<const StateName> states) override;
    void FrameStep(float percentage, int32_t toIndex) override;
    void RegisterTransitionStart() override;
    Object* MaybeGetObjectTarget() const override;
    void Fields(FieldList& list) override;
};

} // namespace StateToggleElement

} // namespace library
