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

// Moves its object and what is below it by a controller's states. Parameters, weights and states are kept while it is
// switched off, and can be set then. Switched off, it costs nothing.
class Animator final : public Component {
public:
    Ref<AnimatorController> m_Controller;
    float m_Speed = 1; // up to 1000: whole chains of states pass within a frame

    // Names that the controller doesn't have are ignored, with one warning, and read 0.
    void SetFloat(AnimatorName name, float value) { Set(name, value); }
    void SetInt(AnimatorName name, int value) { Set(name, static_cast<float>(value)); }
    void SetBool(AnimatorName name, bool value) { Set(name, value); }
    void SetTrigger(AnimatorName name) { Set(name, 1); } // stays until a transition takes it
    float GetFloat(AnimatorName name) { return Get(name); }
    int GetInt(AnimatorName name) { return static_cast<int>(Get(name)); }
    bool GetBool(AnimatorName name) { return Get(name) != 0; }
    std::span<const AnimatorParameter> Parameters(); // with their present values

    // Layers have numbers from 0. Those that it doesn't have are ignored, and weigh 0.
    float LayerWeight(int layer);
    void SetLayerWeight(int layer, float weight);

    // At once and without a fade. 0 is the state that the layer begins with.
    void Play(AnimatorName state, int layer = 0, float normalizedTime = 0);
    // Moves on by that many seconds now; 0 only shows the pose.
    void Update(float seconds);
    // A layer's state is the new one as soon as a transition begins.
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

    // For its layers, by numbers of the controller.
    float Value(int parameter) const { return m_Parameters[static_cast<size_t>(parameter)].value; }
    void SetValue(int parameter, float value) { m_Parameters[static_cast<size_t>(parameter)].value = value; }
    bool IsTrigger(int parameter) const {
        return m_Parameters[static_cast<size_t>(parameter)].type == ParameterType::Trigger;
    }
    size_t Bind(const AnimatorClip& clip);

    Ref<AnimatorController> m_Prepared; // the controller that all below is made for
    std::vector<AnimatorParameter> m_Parameters;
    std::vector<std::unique_ptr<AnimatorLayer>> m_Layers;
    std::vector<int> m_Bound; // by clip of the controller: its number in the pose, or -1
    std::unique_ptr<Pose> m_Pose;
    bool m_Updating = false;
};

} // namespace engine
