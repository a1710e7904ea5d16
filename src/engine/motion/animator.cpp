/*
 * Runs a controller's layers over time and writes their blended pose to the object. The public
 * calls pass through `Prepare`, which copies the controller's parameters and builds the pose and
 * layers on first use or after a change of controller. An update advances all layers, then adds
 * them to the pose in order, writes it, and finally calls the events that were passed.
 */
#include "engine/motion/animator.h"

#include "engine/basics/console.h"
#include "engine/basics/scoped_value.h"
#include "engine/basics/time.h"
#include "engine/objects/component_class.h"
#include "engine/objects/scene_object.h"
#include "engine/records/fields.h"

namespace engine {

FIELDS(Animator, Component, m_Controller, m_Speed)

// Initialises on first use: parameters and weights may be accessed before CreationStep.
bool Animator::Prepare() {
    if (!m_Controller) return false;
    // During an update a new controller isn't adopted yet, because rebuilding would destroy the
    // layers being advanced. The first call after the update picks it up, discarding the old
    // parameter values, weights and states.
    if (m_Updating || m_Prepared == m_Controller) return true;
    m_Prepared = m_Controller;
    m_Parameters = m_Controller->m_Parameters;
    m_Bound.assign(m_Controller->m_ClipCount, -1);
    m_Pose = std::make_unique<Pose>(Pose::Unanimated::Resets);
    m_Layers.clear();
    for (const AnimatorLayerPlan& plan : m_Controller->m_Layers)
        m_Layers.push_back(std::make_unique<AnimatorLayer>(*this, plan, static_cast<int>(m_Layers.size())));
    return true;
}

// Binds a clip to the pose on first use and remembers its index, so later calls only read
// `m_Bound`. The clip must belong to the prepared controller, since its number indexes that array.
size_t Animator::Bind(const AnimatorClip& clip) {
    int& known = m_Bound[clip.number];
    if (known < 0) known = static_cast<int>(m_Pose->Bind(clip.clip, Host()));
    return static_cast<size_t>(known);
}

// ---- parameters

void Animator::Set(AnimatorName name, float value) {
    if (!Prepare()) return;
    // Searches `m_Prepared` rather than `m_Controller`: they can differ during an update, and the
    // index must fit `m_Parameters`.
    int found = m_Prepared->FindParameter(name);
    if (found >= 0) return SetValue(found, value);
    Console::WriteOnce(Severity::Warning, "the animator " + m_Prepared->Name() + " has no parameter " + name.Text(),
                       this);
}

float Animator::Get(AnimatorName name) {
    int found = Prepare() ? m_Prepared->FindParameter(name) : -1;
    return found < 0 ? 0 : m_Parameters[static_cast<size_t>(found)].value;
}

std::span<const AnimatorParameter> Animator::Parameters() {
    Prepare();
    return m_Parameters;
}

// ---- layers

AnimatorLayer* Animator::Layer(int number) {
    if (!Prepare() || number < 0 || static_cast<size_t>(number) >= m_Layers.size()) return nullptr;
    return m_Layers[static_cast<size_t>(number)].get();
}

float Animator::LayerWeight(int layer) {
    AnimatorLayer* found = Layer(layer);
    return found ? found->m_Weight : 0;
}

void Animator::SetLayerWeight(int layer, float weight) {
    if (AnimatorLayer* found = Layer(layer)) found->m_Weight = Clamp01(weight);
}

void Animator::Play(AnimatorName state, int layer, float normalizedTime) {
    if (AnimatorLayer* found = Layer(layer)) found->Play(state, normalizedTime);
}

AnimatorName Animator::State(int layer) {
    AnimatorLayer* found = Layer(layer);
    return found ? AnimatorName(found->Current().name) : 0;
}

float Animator::StateLength(int layer) {
    AnimatorLayer* found = Layer(layer);
    return found ? found->LengthOf(found->Current()) : 0;
}

// ---- updating

void Animator::MotionStep() {
    // With no time passing or a speed of 0 the pose isn't written at all, unlike `Update(0)`,
    // which applies it.
    if (float seconds = Time::Delta() * m_Speed; seconds > 0) Update(seconds);
}

void Animator::Update(float seconds) {
    if (m_Updating || !Prepare()) return; // re-entered from a state behaviour
    // Events are gathered while the layers advance and called only after `m_Updating` is cleared,
    // so what they call may update this animator again.
    std::vector<PassedEvent> passed;
    {
        ScopedValue updating(m_Updating, true);
        // A state behaviour may destroy this animator, so `Alive` is checked before each layer and
        // again before the pose is written.
        for (size_t i = 0; i < m_Layers.size() && Alive(); i++) m_Layers[i]->Advance(seconds, passed);
        if (Alive()) {
            m_Pose->Begin();
            for (const auto& layer : m_Layers) layer->AddTo(*m_Pose);
            m_Pose->Write();
        }
    }
    CallPassed(*this, passed);
}

COMPONENTS(Animator)

} // namespace engine
