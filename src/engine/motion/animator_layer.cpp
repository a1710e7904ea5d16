/*
 * Plays one layer of an animator as a list of runs, with the current state last and older ones
 * still fading out before it. Advance splits the given seconds at each transition that falls due:
 * it moves all runs up to that moment, collects the events passed, switches state and goes on with
 * the time left. AddTo then mixes the runs into a pose without changing them. The list is never
 * empty and its first run is fully faded in; Current, AdvanceTime and the blending rely on this.
 */
#include "engine/motion/animator_layer.h"

#include "engine/basics/console.h"
#include "engine/motion/animator.h"
#include "engine/motion/pose.h"
#include "engine/objects/world.h"

#include <limits>

namespace engine {

// The plan needs at least one state, since the first becomes the initial run. Runs point into the
// plan's states and the plan is kept by reference, so it must outlive the layer and its states
// must not move.
AnimatorLayer::AnimatorLayer(Animator& animator, const AnimatorLayerPlan& plan, int number)
    : m_Weight(plan.weight)
    , m_Animator(animator)
    , m_Plan(plan)
    , m_Number(number)
    , m_Runs{{&plan.states.front(), 0}} {
    // The layer gets its own copies of the behaviours, so whatever they store isn't shared through
    // the plan. The lists are in the order of the plan's states, because CallBehaviours finds them
    // by state index.
    for (const AnimatorState& state : plan.states) {
        auto& own = m_Behaviours.emplace_back();
        for (const auto& behaviour : state.behaviours)
            own.push_back(std::dynamic_pointer_cast<StateBehaviour>(CopyData(*behaviour)));
    }
}

// ---- blending a state's clips

// Weights each clip by how much nearer the blend point is to it than to every other clip. Between two clips, or along a
// line of them, this is linear interpolation between neighbours.
AnimatorLayer::Weights AnimatorLayer::WeightsOf(const AnimatorState& state) const {
    // This sets the first weight to 1 and the rest to 0, so a state without a blend parameter
    // plays its first clip alone.
    Weights weights{1};
    if (state.blendX < 0) return weights;
    Vector2 wanted(m_Animator.Value(state.blendX), state.blendY < 0 ? 0 : m_Animator.Value(state.blendY));
    float sum = 0;
    for (size_t i = 0; i < state.clips.size(); i++) {
        weights[i] = 1;
        for (const AnimatorClip& other : state.clips) {
            Vector2 way = other.at - state.clips[i].at;
            // Clips at the same point are skipped, as they would divide by zero. For clips at 0, 1
            // and 3 and a blend point of 1.5, the weights become 0, 0.75 and 0.25.
            if (way.SquaredLength() > 0)
                weights[i] = std::min(weights[i], 1 - Dot(wanted - state.clips[i].at, way) / way.SquaredLength());
        }
        sum += weights[i] = std::max(weights[i], 0.0f);
    }
    // In two dimensions the weights needn't add up to 1. The clip nearest to the blend point keeps
    // at least 0.5, so the sum isn't zero when there are clips.
    for (float& weight : weights) weight /= sum;
    return weights;
}

float AnimatorLayer::LengthOf(const AnimatorState& state) const {
    if (state.clips.empty()) return 1;
    Weights weights = WeightsOf(state);
    float length = 0;
    for (size_t i = 0; i < state.clips.size(); i++) length += weights[i] * state.clips[i].clip->length;
    return std::max(length, 0.001f); // a static pose finishes at once
}

// Goes from the newest run to the oldest, giving each its fade's share of what the newer ones left
// over. Fades of 1, 0.5 and 0.25, oldest first, give shares of 0.375, 0.375 and 0.25.
void AnimatorLayer::AddTo(Pose& pose) const {
    float left = m_Weight > 0 ? 1 : 0;
    for (size_t r = m_Runs.size(); r-- > 0 && left > 0;) {
        const Run& run = m_Runs[r];
        Weights weights = WeightsOf(*run.state);
        // A time parameter replaces the run's own time. Both are fractions of the state's length,
        // so clips of different lengths stay in step when each multiplies the fraction by its own
        // length.
        double time = run.state->time < 0 ? run.time : Clamp01(m_Animator.Value(run.state->time));
        for (size_t i = 0; i < run.state->clips.size(); i++) {
            const AnimatorClip& clip = run.state->clips[i];
            if (weights[i] > 0)
                pose.Add(m_Animator.Bind(clip), clip.clip->Inside(time * clip.clip->length),
                         left * run.fade * weights[i]);
        }
        left *= 1 - run.fade;
    }
    pose.EndLayer(m_Weight);
}

// ---- transitions

bool AnimatorLayer::Holds(const AnimatorTransition& transition) const {
    // A transition without conditions holds at once, since all_of is true for an empty list.
    return std::ranges::all_of(transition.when, [this](const AnimatorCondition& condition) {
        float value = m_Animator.Value(condition.parameter);
        switch (condition.test) {
        case AnimatorCondition::Equal: return value == condition.value;
        case AnimatorCondition::Unequal: return value != condition.value;
        case AnimatorCondition::Above: return value > condition.value;
        case AnimatorCondition::Below: return value < condition.value;
        }
        return false;
    });
}

bool AnimatorLayer::HasTrigger(const AnimatorTransition& transition) const {
    return std::ranges::any_of(transition.when,
                               [this](const AnimatorCondition& c) { return m_Animator.IsTrigger(c.parameter); });
}

// Both times are in state lengths. From 0.25 to 0.75 in a state of 2 seconds at speed 1 takes 1
// second. A point already passed is due now, and one ahead is out of reach unless the speed is
// positive.
double AnimatorLayer::SecondsUntil(double time) const {
    double way = time - m_Runs.back().time;
    if (way <= 0) return 0;
    return Current().speed > 0 ? way * LengthOf(Current()) / Current().speed : std::numeric_limits<double>::infinity();
}

// Finds the earliest transition that begins before the given seconds are over; on a tie, the first
// in the plan wins. One due exactly at the end is left for the next call, and with 0 seconds none
// is found.
AnimatorLayer::Due AnimatorLayer::NextTransition(double seconds) const {
    Due due{nullptr, seconds};
    bool decided = false; // among the any-state transitions
    auto current = static_cast<int>(&Current() - m_Plan.states.data());
    for (const AnimatorTransition& transition : m_Plan.transitions) {
        bool fromAny = transition.from.empty();
        if (fromAny ? decided : std::ranges::find(transition.from, current) == transition.from.end()) continue;
        if (!Holds(transition)) continue;
        // The first any-state transition whose conditions hold shuts out the later ones, even if
        // it is then skipped for leading to the current state or has to wait for its time.
        decided |= fromAny;
        // Don't restart the current state unless it was triggered again.
        if (fromAny && transition.to == current && !HasTrigger(transition)) continue;
        double in = transition.after < 0 ? 0 : SecondsUntil(transition.after);
        if (in < due.in) due = {&transition, in};
    }
    return due;
}

void AnimatorLayer::Advance(double seconds, std::vector<PassedEvent>& passed) {
    if (!std::exchange(m_Entered, true)) CallBehaviours(&StateBehaviour::EnterStep);
    // Counts transitions taken in a row without time passing. After ten of them the loop gives up
    // and drops the rest of the step, as a cycle of such transitions would otherwise never end.
    for (int atOnce = 0; atOnce < 10; atOnce++) {
        Due due = NextTransition(seconds);
        AdvanceTime(due.in, passed);
        if (!due.transition) return;
        seconds -= due.in;
        if (due.in > 0) atOnce = 0;
        Take(*due.transition);
        // Take calls behaviours, which may destroy the animator.
        if (!m_Animator.Alive()) return;
    }
    Console::WriteOnce(Severity::Warning, "an animator's transitions form a cycle through " + Current().name,
                       &m_Animator);
}

void AnimatorLayer::AdvanceTime(double seconds, std::vector<PassedEvent>& passed) {
    double before = m_Runs.back().time;
    for (Run& run : m_Runs) {
        // Run times are in state lengths, so seconds are divided by the length at the current
        // blend. Older runs keep moving while they fade out.
        run.time += seconds * run.state->speed / LengthOf(*run.state);
        // A fade below 1 implies a positive fadeSeconds, because Change starts runs without a fade
        // at 1.
        if (run.fade < 1) run.fade = std::min(1.0f, run.fade + static_cast<float>(seconds) / run.fadeSeconds);
    }
    // Runs before the newest fully faded-in one are hidden by it and are dropped. The search
    // succeeds because the first run has a fade of 1.
    auto covering = std::ranges::find_if(m_Runs.rbegin(), m_Runs.rend(), [](const Run& run) { return run.fade >= 1; });
    m_Runs.erase(m_Runs.begin(), covering.base() - 1);
    const Run& run = m_Runs.back();
    // Events come from the current state alone, and not while a parameter sets its time or the
    // layer has no weight.
    if (run.state->clips.empty() || run.state->time >= 0 || m_Weight <= 0) return;
    // Blended clips have the same events at the same points, so only the heaviest clip fires them.
    Weights weights = WeightsOf(*run.state);
    auto strongest = static_cast<size_t>(std::ranges::max_element(weights) - weights.begin());
    const auto& clip = run.state->clips[strongest].clip;
    AddPassed(clip, before * clip->length, run.time * clip->length, passed);
}

void AnimatorLayer::Take(const AnimatorTransition& transition) {
    // Triggers are reset before the change, so that they can't set off another transition in the
    // same step and behaviours already see them cleared.
    for (const AnimatorCondition& condition : transition.when)
        if (m_Animator.IsTrigger(condition.parameter)) m_Animator.SetValue(condition.parameter, 0);
    Change(m_Plan.states[static_cast<size_t>(transition.to)], 0, transition.fade);
}

// The time is in state lengths, so 0.5 starts halfway. The change has no fade; an unknown name
// leaves the layer as it was.
void AnimatorLayer::Play(AnimatorName state, double time) {
    for (const AnimatorState& one : m_Plan.states)
        if (state.Id() == 0 || AnimatorName(one.name) == state) return Change(one, time, 0);
    Console::WriteOnce(Severity::Warning, "there is no animator state " + state.Text(), &m_Animator);
}

void AnimatorLayer::Change(const AnimatorState& state, double time, float fade) {
    // CallBehaviours acts on the current state, so leaving comes before the new run is added and
    // entering after it. An initial state that wasn't entered yet gets no LeaveStep.
    if (std::exchange(m_Entered, true)) CallBehaviours(&StateBehaviour::LeaveStep);
    if (fade <= 0) m_Runs.clear();
    m_Runs.push_back({&state, time, fade <= 0 ? 1.0f : 0.0f, fade});
    CallBehaviours(&StateBehaviour::EnterStep);
}

void AnimatorLayer::CallBehaviours(void (StateBehaviour::*step)(Animator&, int)) {
    // A copy, so that the loop keeps to this state's behaviours and holds them alive, whatever a
    // call does to the layer.
    auto behaviours = m_Behaviours[static_cast<size_t>(&Current() - m_Plan.states.data())];
    for (const auto& behaviour : behaviours)
        World::Guard(m_Animator, [&] { ((*behaviour).*step)(m_Animator, m_Number); });
}

} // namespace engine
