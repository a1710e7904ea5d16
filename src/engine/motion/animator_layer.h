#pragma once

#include "engine/motion/animator_controller.h"

#include <array>

namespace engine {

class Pose;

// One layer of an animator as it runs: the state it is in, and those that still fade out below it. Lives as long as the
// animator keeps its controller.
class AnimatorLayer {
public:
    AnimatorLayer(Animator& animator, const AnimatorLayerPlan& plan, int number);

    float m_Weight;

    const AnimatorState& Current() const { return *m_Runs.back().state; }
    float LengthOf(const AnimatorState& state) const; // seconds, at the present blend
    // 0 is the state it begins with.
    void Play(AnimatorName state, double time);
    // Takes as many transitions as become due on the way.
    void Advance(double seconds, std::vector<PassedEvent>& passed);
    void AddTo(Pose& pose) const;

private:
    // A state that shows. It covers those before it as far as it has faded in.
    struct Run {
        const AnimatorState* state;
        double time; // in lengths of the state; counts on when it loops
        float fade = 1, fadeSeconds = 0;
    };
    // A transition, and in how many seconds it begins.
    struct Due {
        const AnimatorTransition* transition;
        double in;
    };
    using Weights = std::array<float, AnimatorState::MostClips>;

    Weights WeightsOf(const AnimatorState& state) const;
    Due NextTransition(double seconds) const;
    bool Holds(const AnimatorTransition& transition) const;
    bool HasTrigger(const AnimatorTransition& transition) const;
    double SecondsUntil(double time) const;
    void MoveOn(double seconds, std::vector<PassedEvent>& passed);
    void Take(const AnimatorTransition& transition);
    void Change(const AnimatorState& state, double time, float fade);
    void Tell(void (StateBehaviour::*step)(Animator&, int));

    Animator& m_Animator;
    const AnimatorLayerPlan& m_Plan;
    int m_Number;
    std::vector<Run> m_Runs;                                                // the present state last
    bool m_Entered = false;                                                 // its first state was told
    std::vector<std::vector<std::shared_ptr<StateBehaviour>>> m_Behaviours; // by state
};

} // namespace engine
