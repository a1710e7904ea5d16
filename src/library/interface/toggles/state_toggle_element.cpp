/*
 * Holds what toggle elements have in common, and an element that groups others. NamesByIndex
 * matches state names to the positions of values, while Angle and ShowHide are mixing rules.
 * DelegateToAnotherStateToggle passes its calls on to its own elements with the same percentage
 * and state, so the group steps as one.
 */
#include "library/interface/toggles/state_toggle_element.h"

#include "engine/basics/errors.h"
#include "engine/records/data_class.h"

namespace library {

namespace StateToggleElement {

FIELDS(DelegateToAnotherStateToggle, Data, _commentWhyWeNeedThis, _elements)

std::vector<std::string> NamesByIndex(std::span<const StateName> states, size_t oldCount) {
    std::vector<std::string> names(oldCount, "???");
    names.resize(static_cast<size_t>(std::ranges::max(states, {}, &StateName::serializedIndex).serializedIndex + 1));
    for (const StateName& state : states) names.at(static_cast<size_t>(state.serializedIndex)) = state.displayName;
    return names;
}

void ThrowNoValue(int32_t index, size_t count) {
    throw OutOfRangeError("a toggle element has " + std::to_string(count) + " values, and none for the state " +
                          std::to_string(index));
}

float Angle(float percentage, const float& from, const float& to) {
    // From 10 to 350 the difference of 340 becomes a turn of -20, so the last value is -10, the
    // same angle as 350.
    float turn = WrapAngle(to - from);
    return from + (turn > 180 ? turn - 360 : turn) * Clamp01(percentage);
}

bool ShowHide(float percentage, const bool& from, const bool& to) {
    // Turns on as soon as the percentage leaves 0, and off only from 0.99. If both values are
    // false it stays off.
    return to ? from || percentage > 0 : from && percentage < 0.99f;
}

void DelegateToAnotherStateToggle::SetValuesCount(std::span<const StateName> states) {
    for (const auto& element : _elements)
        if (element) element->SetValuesCount(states);
}

void DelegateToAnotherStateToggle::FrameStep(float percentage, int32_t toIndex) {
    for (const auto& element : _elements)
        if (element) element->FrameStep(percentage, toIndex);
}

void DelegateToAnotherStateToggle::RegisterTransitionStart() {
    for (const auto& element : _elements)
        if (element) element->RegisterTransitionStart();
}

Object* DelegateToAnotherStateToggle::MaybeGetObjectTarget() const {
    // Asks the first element only, even if a later one has a target.
    return _elements.empty() || !_elements[0] ? nullptr : _elements[0]->MaybeGetObjectTarget();
}

static void RegisterDelegate() {
    RegisterData<DelegateToAnotherStateToggle>("StateToggleElement.DelegateToAnotherStateToggle");
}
AT_REGISTRATION(RegisterDelegate)

} // namespace StateToggleElement

} // namespace library
