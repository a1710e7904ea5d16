#pragma once

#include "engine/motion/animator_controller.h"

#include <array>

namespace engine {

class Pose;

// The run-time state of one animator layer: its current state, and earlier ones that are still fading out. Lives as
// long as the animator keeps its controller.
class AnimatorLayer {
public:
    AnimatorLayer(Animator& animator, const AnimatorLayerPlan& plan, int number);

    float m_Weight;

    const AnimatorState& Current() const { return *m_Runs.back().state; }
    float LengthOf(const AnimatorState& state) const; // seconds, at the current blend
    // Enters the state; 0 is the initial state.
    void Play(AnimatorName state, double time);
    // Advances the time, taking every transition that becomes due.
    void Advance(double seconds, std::vector<PassedEvent>& passed);
    void AddTo(Pose& pose) const;

private:
    // A playing state. It overrides the earlier ones as far as it has faded in.
    struct Run {
        const AnimatorState* state;
        double time; // in state lengths; keeps growing when it loops
        float fade = 1, fadeSeconds = 0;
    };
    // A transition, and in how many seconds it begins.
    struct Due {
        const AnimatorTransition* transition;
        double in;
    };
    using Weights = std::array<float, AnimatorState::MaxClips>;

    Weights WeightsOf(const AnimatorState& state) const;
    Due NextTransition(double seconds) const;
    bool Holds(const AnimatorTransition& transition) const;
    bool HasTrigger(const AnimatorTransition& transition) const;
    double SecondsUntil(double time) const;
    void AdvanceTime(double seconds, std::vector<PassedEvent>& passed);
    void Take(const AnimatorTransition& transition);
    void Change(const AnimatorState& state, double time, float fade);
    void CallBehaviours(void (StateBehaviour::*step)(Animator&, int));

    Animator& m_Animator;
    const AnimatorLayerPlan& m_Plan;
    int m_Number;
    std::vector<Run> m_Runs;                                                // the current state last
    bool m_Entered = false;                                                 // the initial state was entered
    std::vector<std::vector<std::shared_ptr<StateBehaviour>>> m_Behaviours; // by state
};

} // namespace engine
