/*
 * Turns finger events and an optional override into one current state, shows it through the
 * toggle, and passes clicks on. Down, up, enter and exit events only change two bit masks and the
 * times kept beside them; FrameStep later chooses the state from the masks and the override and
 * drives the toggle. While an override source holds a value, that value decides between the
 * disabled and the alternative looks, and a change in the source runs FrameStep without waiting
 * for the next frame. OnClick goes by the state that was last chosen.
 */
#include "library/interface/buttons/ui_button.h"

#include "engine/basics/time.h"
#include "engine/interface/label.h"
#include "engine/interface/sprite_graphic.h"
#include "engine/objects/scene_object.h"
#include "library/reactive/subscribe.h"
#include "library/reactive/value_operators.h"
#include "library/values/impossible_case.h"

namespace library {

FIELDS(UIButton, Component, _states, _onClick)
FIELDS(UIButtonWithText, Component, NonEmpty(_button), NonEmpty(_text))
FIELDS(UIButtonWithTextAndImage, UIButtonWithText, NonEmpty(_image))

void UIButton::Operations(OperationList& list) {
    list.Add("currentState", &UIButton::currentState);
    StateToggleBase<>::AddOperations(
        list, [](Component& button) -> StateToggleBase<>& { return static_cast<UIButton&>(button)._states; });
}

namespace {

using Override = Option<UIButton::StateOverride>;

// Never destroyed: buttons may still unsubscribe while the program ends.
struct Shared {
    Subject2<Ref<UIButton>> clicks;
    // This source holds no override, which is not the same as having no source: SetStateOverride
    // treats the button as already having one.
    UIButton::OverrideSource noState = RxVal<>::A(Override());
    UIButton::OverrideSource disabled = RxVal<>::A(Override::Some(UIButton::StateOverride::Disabled));
    UIButton::OverrideSource alternative = RxVal<>::A(Override::Some(UIButton::StateOverride::Alternative));
};
Shared& GetShared() {
    static auto* shared = new Shared;
    return *shared;
}

// Writes only when `holds` changes, so the first finger's time is kept. With fingers 0 and 1
// coming down in turn, the mask goes 1, 3 and the time stays that of finger 0; it is cleared when
// the mask is back at 0.
void SetSince(const RxRef<Option<float>>& since, bool holds) {
    if (since.value().isSome() != holds) since.value(holds ? Some::a(static_cast<float>(Time::Now())) : None::_);
}

} // namespace

// ---- set-up

UIButton::Data::Data(Action<> onClick)
    : setup([onClick](UIButton& button, ITracker& tracker) {
        Subscribe(button.onClick(), tracker, [onClick](Unit) { onClick(); });
    }) {}

UIButton::Data::Data(Action<> onClick, OverrideSource stateVal)
    : setup([clicks = Data(onClick), stateVal](UIButton& button, ITracker& tracker) {
        // The override is kept by the button itself, so the tracker ends only the click
        // subscription.
        button.SetStateOverride(stateVal, true);
        button.Apply(clicks, tracker);
    }) {}

const UIButton::Data UIButton::Data::Disabled([](UIButton& button, ITracker&) {
    button.SetStateOverrideToDisabledState(true);
});

// ---- overrides

Override UIButton::currentStateOverride() const { return _maybeStateVal ? (*_maybeStateVal).value() : Override(); }

void UIButton::SetStateOverride(const Option<OverrideSource>& stateValOpt, bool shouldResetVisualState) {
    // Ends the old subscription first, so that a replaced source can no longer drive this button.
    lastDisposableForSettingState.Unsubscribe();
    // This has to come before the assignment below, because it asks whether there was a source
    // until now.
    if (stateValOpt && (!_maybeStateVal || shouldResetVisualState)) ResetToStateOverride((*stateValOpt).value());
    _maybeStateVal = stateValOpt;
    if (!stateValOpt) return;
    lastDisposableForSettingState =
        Subscribe(*stateValOpt, NoOpDisposableTracker::instance, [self = Ref(this)](const Override&) {
            if (self) self->FrameStep();
        });
}

void UIButton::SetStateOverrideToDisabledState(bool reset) { SetStateOverride(GetShared().disabled, reset); }
void UIButton::SetStateOverrideToAlternativeState(bool reset) { SetStateOverride(GetShared().alternative, reset); }
void UIButton::RemoveStateOverride(bool reset) { SetStateOverride(GetShared().noState, reset); }

void UIButton::SetStateOverrideToAlternativeState(const IRxVal<bool>& rx) {
    SetStateOverride(Map(rx, [](bool on) { return on ? Override::Some(StateOverride::Alternative) : Override(); }),
                     true);
}

// Without an override, only looks that depend on a finger are taken back, to the plain look of the
// same family. Any other state stays until FrameStep chooses again.
void UIButton::ResetToStateOverride(const Override& stateOverride) {
    if (stateOverride)
        ResetTo(*stateOverride == StateOverride::Disabled ? State::Disabled : State::Alternative);
    else if (_currentState == State::Highlighted || _currentState == State::Pressed)
        ResetTo(State::Normal);
    else if (_currentState == State::AlternativeHighlighted)
        ResetTo(State::Alternative);
}

void UIButton::ResetTo(State state) {
    _currentState = state;
    Apply(state);
    // Forgets the fingers too, or the next FrameStep could bring back the pressed or highlighted
    // look.
    SetFingers(0, 0);
}

// ---- looks

UIButton::State UIButton::ChooseState() const {
    Override stateOverride = currentStateOverride();
    // The same finger must be both down and over the button. If finger 0 was pressed and slid away
    // (down 1) while finger 1 hovers (over 2), 1 & 2 is 0 and the button is highlighted, not
    // pressed.
    if (!stateOverride) return m_Down & m_Over ? State::Pressed : m_Over ? State::Highlighted : State::Normal;
    switch (*stateOverride) {
    case StateOverride::Alternative: return m_Over ? State::AlternativeHighlighted : State::Alternative;
    case StateOverride::Disabled: return State::Disabled;
    }
    throw ImpossibleCaseError(*stateOverride);
}

// A press must show at once; every other change is animated.
void UIButton::FrameStep() {
    _currentState = ChooseState();
    // The override's subscription can call this while the object is inactive; the look is then set
    // at once instead of being animated.
    if (_currentState == State::Pressed || !Host().Active())
        Apply(_currentState);
    else
        _states.DoTransitionManualUpdate(_currentState);
    _states.FrameStep();
}

void UIButton::DisableStep() {
    SetFingers(0, 0);
    // OnClick refuses clicks in this state. EnableStep leaves it in place if there is no override,
    // and the next FrameStep replaces it.
    _currentState = State::Disabled;
}

void UIButton::EditedStep() {
    _states.BeforeAccesingElementsOdDrawingThatField();
    _states.SetInstant(ChooseState(), true);
}

// ---- fingers

void UIButton::SetFingers(uint32_t down, uint32_t over) {
    m_Down = down;
    m_Over = over;
    SetSince(_startedHoldingAt, down);
    SetSince(_startedHoveringAt, over);
}

IRxVal<bool> UIButton::isHovered() const { return Map(AsVal(_startedHoveringAt), &Option<float>::isSome); }
IRxVal<bool> UIButton::isPressed() const { return Map(AsVal(_startedHoldingAt), &Option<float>::isSome); }

IRxObservable2<Unit> UIButton::onClick() { return _onClickSubject ? *_onClickSubject : _onClickSubject.emplace(); }
IRxObservable2<Ref<UIButton>> UIButton::onClickStatic() { return GetShared().clicks; }

void UIButton::OnClick(const Pointer&) {
    if (_currentState == State::Disabled) return;
    // Listeners to all buttons hear of the click first, then this button's own listeners, and the
    // configured actions run last.
    GetShared().clicks.Push(this);
    if (_onClickSubject) _onClickSubject->Push({});
    _onClick.Run();
}

COMPONENTS(UIButton, UIButtonWithText, UIButtonWithTextAndImage)

} // namespace library
