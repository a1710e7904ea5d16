#pragma once

#include "library/core/serialized_values.h"
#include "library/interface/toggles/state_toggle_base.h"

namespace library {

// A toggle over an enumeration that has ENUM_NAMES. A member's value is its position in `_values`.
template <class E>
class StateToggleEnum final : public StateToggleBase<E> {
public:
    std::vector<E> values() const override {
        std::vector<E> all;
        for (const EnumName& name : NamesOf<E>()) all.push_back(static_cast<E>(name.value));
        std::ranges::sort(all);
        return all;
    }
    std::string DisplayName(const E& state) const override { return ToText(state); }
    int32_t SerializedIndex(const E& state) const override { return static_cast<int32_t>(state); }
};

// Its `_values` are [the value for false, the value for true].
class StateToggleBool final : public StateToggleBase<bool> {
public:
    std::vector<bool> values() const override { return {true, false}; }
    std::string DisplayName(const bool& state) const override { return state ? "Yes" : "No"; }
    int32_t SerializedIndex(const bool& state) const override { return state; }
};

class StateToggleString final : public StateToggleBase<std::string> {
public:
    std::vector<std::string> _variants;

    std::vector<std::string> values() const override { return _variants; }
    std::string DisplayName(const std::string& state) const override { return state; }
    int32_t SerializedIndex(const std::string& state) const override {
        auto found = std::ranges::find(_variants, state);
        return found == _variants.end() ? -1 : static_cast<int32_t>(found - _variants.begin());
    }
    RECORD(StateToggleBase, _variants)
};

// A toggle over optional assets of type A. A destroyed asset finds the same variant as none.
template <class A>
class StateToggleDataAssetOpt final : public StateToggleBase<SerializedOption<Ref<A>>> {
public:
    using State = SerializedOption<Ref<A>>;

    std::vector<State> _variants;

    std::vector<State> values() const override { return _variants; }
    std::string DisplayName(const State& state) const override {
        return !state.value() ? "none" : AssetOf(state) ? AssetOf(state)->Name() : "null";
    }
    int32_t SerializedIndex(const State& state) const override {
        auto found = std::ranges::find(_variants, AssetOf(state), AssetOf);
        return found == _variants.end() ? -1 : static_cast<int32_t>(found - _variants.begin());
    }
    RECORD(StateToggleBase<>, _variants)

private:
    static A* AssetOf(const State& state) { return state.value().unsafeGet().Get(); }
};

} // namespace library
