#pragma once

#include "engine/motion/animator_controller.h"
#include "engine/motion/animator_layer.h"
#include "engine/motion/pose.h"
#include "engine/objects/component.h"

#include <memory>
#include <span>
#include <string>
#include <vector>

namespace engine {

// Animates its object and its descendants with a controller's state machine. While disabled it costs nothing;
// parameters, weights and states are kept and can still be set.
class Animator final : public Component {
public:
    Ref<AnimatorController> m_Controller;
    float m_Speed = 1; // up to 1000: a whole chain of states can pass in one frame

    // An unknown name is ignored with one warning, and reads as 0.
    void SetFloat(AnimatorName name, float value) { Set(name, value); }
    void SetInt(AnimatorName name, int value) { Set(name, static_cast<float>(value)); }
    void SetBool(AnimatorName name, bool value) { Set(name, value); }
    void SetTrigger(AnimatorName name) { Set(name, 1); } // stays set until a transition consumes it
    float GetFloat(AnimatorName name) { return Get(name); }
    int GetInt(AnimatorName name) { return static_cast<int>(Get(name)); }
    bool GetBool(AnimatorName name) { return Get(name) != 0; }
    std::span<const AnimatorParameter> Parameters(); // with their current values

    // Layers are numbered from 0. An unknown layer is ignored and has weight 0.
    float LayerWeight(int layer);
    void SetLayerWeight(int layer, float weight);

    // Enters the state now, without a fade. State 0 is the layer's initial state.
    void Play(AnimatorName state, int layer = 0, float normalizedTime = 0);
    // Advances by that many seconds now; 0 only applies the pose.
    void Update(float seconds);
    // Returns the layer's current state, which changes as soon as a transition begins.
    AnimatorName State(int layer);
    float StateLength(int layer); // seconds

    void MotionStep() override;
    void Fields(FieldList&) override;

private:
    friend class AnimatorLayer;
    AnimatorLayer* Layer(int number);
    bool Prepare();
    void Set(AnimatorName name, float value);
    float Get(AnimatorName name);

    // For `AnimatorLayer`; the arguments are the controller's indices.
    float Value(int parameter) const { return m_Parameters[static_cast<size_t>(parameter)].value; }
    void SetValue(int parameter, float value) { m_Parameters[static_cast<size_t>(parameter)].value = value; }
    bool IsTrigger(int parameter) const {
        return m_Parameters[static_cast<size_t>(parameter)].type == ParameterType::Trigger;
    }
    size_t Bind(const AnimatorClip& clip);

    Ref<AnimatorController> m_Prepared; // the controller that the members below were built for
    std::vector<AnimatorParameter> m_Parameters;
    std::vector<std::unique_ptr<AnimatorLayer>> m_Layers;
    std::vector<int> m_Bound; // per controller clip: its index in the pose, or -1
    std::unique_ptr<Pose> m_Pose;
    bool m_Updating = false;
};

} // namespace engine
