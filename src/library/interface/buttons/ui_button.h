#pragma once

#include "engine/interface/pointer.h"
#include "engine/objects/component.h"
#include "library/interface/buttons/actions.h"
#include "library/interface/toggles/state_toggles.h"
#include "library/reactive/rx_ref.h"
#include "library/reactive/subject2.h"

namespace engine {
class Label;
class SpriteGraphic;
} // namespace engine

namespace library {

// A button with seven looks, which its toggle shows; src/library/README.md has an example.
//
//     button.Apply(UIButton::Data([this] { Close(); }), AsDisposableTracker(*this));
class UIButton final : public Component, public TakesPress, public TakesHover, public TakesClick {
public:
    // The order of an element's `_values`. The button never chooses AlternativePressed.
    enum class State : int32_t {
        Normal,
        Highlighted,
        Pressed,
        Disabled,
        Alternative,
        AlternativeHighlighted,
        AlternativePressed
    };
    enum class StateOverride : int32_t { Alternative, Disabled };
    using OverrideSource = IRxVal<Option<StateOverride>>;

    // A button's set-up as a value: what a click does, and which override applies.
    struct Data {
        std::function<void(UIButton& button, ITracker& tracker)> setup;

        explicit Data(std::function<void(UIButton& button, ITracker& tracker)> setup)
            : setup(std::move(setup)) {}
        explicit Data(Action<> onClick);
        Data(Action<> onClick, OverrideSource stateVal);

        static const Data Disabled;
    };

    ~UIButton() override { lastDisposableForSettingState.Unsubscribe(); }

    State currentState() const { return _currentState; }
    Option<StateOverride> currentStateOverride() const;
    IRxVal<bool> isHovered() const;
    // True while any finger that came down on the button stays down, wherever it is now.
    IRxVal<bool> isPressed() const;
    // The game time at which the first of those fingers came down.
    IRxVal<Option<float>> startedHoldingAt() const { return _startedHoldingAt; }
    IRxObservable2<Unit> onClick();
    // The accepted clicks of all buttons.
    static IRxObservable2<Ref<UIButton>> onClickStatic();

    // Shows the look at once, without changing the current state.
    void Apply(State state) { _states.SetInstant(state, false); }
    void Apply(const Data& data, ITracker& tracker) { data.setup(*this, tracker); }

    // Replaces the source of the override. With `shouldResetVisualState`, or if there was no source, the new look
    // shows at once.
    void SetStateOverride(const Option<OverrideSource>& stateValOpt, bool shouldResetVisualState);
    void SetStateOverride(const OverrideSource& v, bool reset) {
        SetStateOverride(Option<OverrideSource>::Some(v), reset);
    }
    void SetStateOverrideToDisabledState(bool reset);
    void SetStateOverrideToAlternativeState(bool reset);
    void SetStateOverrideToAlternativeState(const IRxVal<bool>& rx);
    void RemoveStateOverride(bool reset);

    void OnDown(const Pointer& pointer) override { SetFingers(m_Down | 1u << pointer.finger, m_Over); }
    void OnUp(const Pointer& pointer) override { SetFingers(m_Down & ~(1u << pointer.finger), m_Over); }
    void OnEnter(const Pointer& pointer) override { SetFingers(m_Down, m_Over | 1u << pointer.finger); }
    void OnExit(const Pointer& pointer) override { SetFingers(m_Down, m_Over & ~(1u << pointer.finger)); }
    void OnClick(const Pointer&) override;

    void EnableStep() override { ResetToStateOverride(currentStateOverride()); }
    void DisableStep() override;
    void FrameStep() override;
    void DestroyStep() override { lastDisposableForSettingState.Unsubscribe(); }
    void EditedStep() override;
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;

private:
    State ChooseState() const;
    void ResetToStateOverride(const Option<StateOverride>& stateOverride);
    void ResetTo(State state);
    void SetFingers(uint32_t down, uint32_t over);

    StateToggleEnum<State> _states;
    ActionArray _onClick;

    Option<OverrideSource> _maybeStateVal;
    ISubscription lastDisposableForSettingState;
    std::optional<Subject2<Unit>> _onClickSubject; // made when it is first asked for
    State _currentState = State::Normal;
    uint32_t m_Down = 0, m_Over = 0; // a bit for each finger
    RxRef<Option<float>> _startedHoldingAt{None::_}, _startedHoveringAt{None::_};
};

ENUM_NAMES(UIButton::State, Normal, Highlighted, Pressed, Disabled, Alternative, AlternativeHighlighted,
           AlternativePressed)

// Keeps a button together with its label, for screens that fill them in.
class UIButtonWithText : public Component {
public:
    const Ref<UIButton>& button() const { return _button; }
    const Ref<Label>& text() const { return _text; }
    void Fields(FieldList&) override;

private:
    Ref<UIButton> _button;
    Ref<Label> _text;
};

class UIButtonWithTextAndImage final : public UIButtonWithText {
public:
    const Ref<SpriteGraphic>& image() const { return _image; }
    void Fields(FieldList&) override;

private:
    Ref<SpriteGraphic> _image;
};

} // namespace library
