#pragma once

#include "library/interface/toggles/state_toggle_element.h"
#include "library/reactive/trackers.h"
#include "library/values/transient.h"

namespace engine {
class Component;
class OperationList;
} // namespace engine

namespace library {

// Drives a list of visual properties between states, at once or over `_duration`. A toggle is a field of the component
// that owns it; the variants are in state_toggles.h. Each element lists a value for every state:
//
//     { "_duration": 0.2, "_elements": [
//       { "$type": "StateToggleElement.CanvasGroupAlpha", "_target": "./Lamp", "_values": [0.3, 1] } ] }
template <class E = void>
class StateToggleBase;

// The part that doesn't depend on the type of the states.
template <>
class StateToggleBase<void> {
public:
    float _duration = 0.1f; // seconds of game time
    StateToggleElement::Elements _elements;

    virtual ~StateToggleBase() { Cancel(); }

    // Advances the running transition. Returns true while there is more of it to come.
    bool FrameStep();
    void UpdateNested(float percentage, int32_t serializedIndex);
    void RegisterTransitionStart();

    int32_t numberOfElements() const { return static_cast<int32_t>(_elements.size()); }
    // Returns the first living target of the elements, or null.
    Object* maybeEngineObjectForThisStateToggle() const;

    // For authors. Returns the states in display order.
    virtual std::vector<StateToggleElement::StateName> StateNames() const = 0;
    // Fits every element's values to the states. Call it from the owner's EditedStep.
    void BeforeAccesingElementsOdDrawingThatField();
    // Shows the state of that name without recording it. Throws if there is none.
    void Test(const std::string& displayName);
    // Gives the owner's class the operations `Test STATE`, `CopyToAll ELEMENT` and `CurrentEditor ELEMENT [JSON]`.
    // Elements count from 0.
    static void AddOperations(OperationList& list, StateToggleBase& (*toggleOf)(Component& owner));

    void Fields(FieldList& list);

protected:
    // Without a tracker the owner has to call FrameStep.
    void BeginTransition(int32_t toIndex, ITracker* tracker);
    // Stops the running transition. Returns whether there was one.
    bool Cancel();

private:
    struct Transition {
        double startTime;
        int32_t toIndex;
        Ref<ITracker> tracker;
        Disposable routine;
    };
    Transient<std::shared_ptr<Transition>> m_Running;
};

template <class E>
class StateToggleBase : public StateToggleBase<> {
public:
    // Returns the state that it shows or is moving to; none until it is first set.
    const Option<E>& currentState() const { return m_State.value; }

    // Starts a transition that steps itself until it ends or the tracker is disposed. Does nothing if `target` is the
    // current state already.
    void DoTransition(const E& target, ITracker& tracker) {
        if (Record(target)) BeginTransition(SerializedIndex(target), &tracker);
    }
    // Starts a transition that the owner steps by calling FrameStep in each frame.
    void DoTransitionManualUpdate(const E& target) {
        if (Record(target)) BeginTransition(SerializedIndex(target), nullptr);
    }
    // Shows the state at once. At rest in that state, writes the values again only with `force`.
    void SetInstant(const E& target, bool force) {
        bool wasRunning = Cancel();
        if (Record(target) || wasRunning || force) UpdateNested(1, SerializedIndex(target));
    }

    virtual std::vector<E> values() const = 0;
    virtual std::string DisplayName(const E& state) const = 0;
    // Returns the state's position in the elements' `_values`, or -1 if it isn't one of this toggle's states.
    virtual int32_t SerializedIndex(const E& state) const = 0;

    std::vector<StateToggleElement::StateName> StateNames() const override {
        std::vector<StateToggleElement::StateName> names;
        for (const E& state : values()) names.push_back({DisplayName(state), SerializedIndex(state)});
        return names;
    }

private:
    // Returns true if the state is a new one.
    bool Record(const E& state) {
        return std::exchange(m_State.value, Option<E>::Some(state)) != Option<E>::Some(state);
    }

    Transient<Option<E>> m_State;
};

} // namespace library
