/*
 * Runs a toggle's transitions without knowing the type of its states. BeginTransition replaces the
 * running transition and shows the first step at once; FrameStep then turns the elapsed game time
 * into a percentage and passes it to the elements until the duration is over. With a tracker a
 * routine calls FrameStep, without one the owner does. `m_Running` holds the transition and is
 * null at rest. The last part lets authors show states and edit elements through named operations.
 */
#include "library/interface/toggles/state_toggle_base.h"

#include "engine/basics/time.h"
#include "engine/data/scene_file.h"
#include "library/futures/async.h"

namespace library {

using Toggle = StateToggleBase<>;

FIELDS(Toggle, NoBase, _duration, _elements)

void Toggle::BeginTransition(int32_t toIndex, ITracker* tracker) {
    // The old transition has to go first: once `m_Running` is overwritten, Cancel can no longer
    // reach its routine to untrack it.
    Cancel();
    // Has to come before the first FrameStep, which already changes the targets.
    RegisterTransitionStart();
    // The empty routine lets Cancel dispose it without a check when there is no tracker.
    auto transition = std::make_shared<Transition>(Transition{Time::Now(), toIndex, tracker, EmptyDisposable::_});
    m_Running.value = transition;
    if (tracker) {
        // The routine may outlive this toggle, but the transition doesn't.
        transition->routine =
            ASync::EveryFrame([this, own = std::weak_ptr(transition)] { return !own.expired() && FrameStep(); });
        // If the transition ended or was replaced while EveryFrame ran, its Cancel has already
        // passed, and nothing here would untrack the routine later.
        if (m_Running.value == transition) tracker->Track(transition->routine);
    }
    // With a duration of 0 this call already shows the final values and ends the transition.
    FrameStep();
}

bool Toggle::Cancel() {
    // Empties `m_Running` before disposing, so that a nested call finds nothing to cancel. The
    // local pointer keeps the transition alive until the end.
    std::shared_ptr<Transition> transition = std::exchange(m_Running.value, nullptr);
    if (!transition) return false;
    if (transition->tracker) transition->tracker->Untrack(transition->routine);
    transition->routine->Dispose();
    return true;
}

bool Toggle::FrameStep() {
    std::shared_ptr<Transition> transition = m_Running.value;
    if (!transition) return false;
    auto elapsed = static_cast<float>(Time::Now() - transition->startTime);
    bool isOver = elapsed >= _duration;
    // Passes exactly 1 at the end, however late the frame is, and so doesn't divide by a duration
    // of 0. At 0.05 of 0.2 seconds it passes 0.25.
    UpdateNested(isOver ? 1 : Clamp01(elapsed / _duration), transition->toIndex);
    if (isOver && m_Running.value == transition) Cancel(); // an element may have started another
    // Also true if an element has started another transition, so that the caller goes on stepping
    // that one.
    return bool(m_Running.value);
}

void Toggle::UpdateNested(float percentage, int32_t serializedIndex) {
    for (const auto& element : _elements)
        if (element) element->FrameStep(percentage, serializedIndex);
}

void Toggle::RegisterTransitionStart() {
    for (const auto& element : _elements)
        if (element) element->RegisterTransitionStart();
}

Object* Toggle::maybeEngineObjectForThisStateToggle() const {
    for (const auto& element : _elements)
        if (Object* target = element ? element->MaybeGetObjectTarget() : nullptr) return target;
    return nullptr;
}

// ---- for authors

void Toggle::BeforeAccesingElementsOdDrawingThatField() {
    std::vector<StateToggleElement::StateName> states = StateNames();
    // Without states there is no highest index to fit the values to.
    if (states.empty()) return;
    for (const auto& element : _elements)
        if (element) element->SetValuesCount(states);
}

void Toggle::Test(const std::string& displayName) {
    for (const StateToggleElement::StateName& state : StateNames())
        if (state.displayName == displayName) return UpdateNested(1, state.serializedIndex);
    throw ArgumentError("the toggle has no state " + displayName);
}

static StateToggleElement::IElementBase& ElementAt(Toggle& toggle, const Argument& argument) {
    // A negative number turns into a huge index, which the range check then rejects.
    auto index = static_cast<size_t>(argument.As<int32_t>());
    if (index >= toggle._elements.size() || !toggle._elements[index])
        throw OutOfRangeError("the toggle has no element " + std::to_string(index));
    return *toggle._elements[index];
}

// Writes the JSON value after the element's number to the target, if there is one. Returns the target's value.
static std::string CurrentEditor(StateToggleElement::IElementBase& element, const std::string& argument) {
    // In `1 0.5` the element is 1 and the JSON value 0.5. Without a blank nothing is written, and
    // the value is only read.
    if (size_t blank = argument.find(' '); blank != argument.npos) {
        Json json(argument.substr(blank + 1));
        Faults faults;
        AssetReader reader(json.Root(), &faults);
        element.CurrentEditor(reader, true);
        if (!faults.empty()) throw FormatError(faults.front());
    }
    std::string value;
    DocumentWriter writer(value);
    element.CurrentEditor(writer, false);
    return value;
}

void Toggle::AddOperations(OperationList& list, Toggle& (*toggleOf)(Component& owner)) {
    // The list serves the whole class, so the operations keep `toggleOf` and find the toggle in
    // the given owner at each call.
    list.Put("Test", [toggleOf](Component& owner, const Argument& state) {
        toggleOf(owner).Test(state.As<std::string>());
        return Argument();
    });
    list.Put("CopyToAll", [toggleOf](Component& owner, const Argument& element) {
        ElementAt(toggleOf(owner), element).CopyToAll();
        return Argument();
    });
    list.Put("CurrentEditor", [toggleOf](Component& owner, const Argument& argument) -> Argument {
        return CurrentEditor(ElementAt(toggleOf(owner), argument), argument.As<std::string>());
    });
}

} // namespace library
