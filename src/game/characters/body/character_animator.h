#pragma once

#include "game/world/objects/interactable_object.h"

#include <limits>
#include <map>
#include <string>
#include <vector>

namespace engine {
class Animator;
}

namespace game {

// The layers of a character's animator controller, in its order. Idle always has full weight.
enum class CharacterAnimatorLayer : int32_t { Idle, Base, Dragging, RightArm, LeftArm, Legs };
ENUM_NAMES(CharacterAnimatorLayer, Idle, Base, Dragging, RightArm, LeftArm, Legs)

// A running blend of one layer's weight.
struct AnimationLayerEntity {
    RoutineHandle m_Routine;
    float m_Target = 0;
};

// Wraps a character's Animator: passes parameters on, and blends layer weights over time.
class CharacterAnimatorBase : public InteractableObject {
public:
    static constexpr float Instantly = std::numeric_limits<float>::max(); // a speed for SetLayerWeight

    // Blends the layer to `weight`, at `speed` per second. Replaces a running blend of that layer.
    virtual void SetLayerWeight(CharacterAnimatorLayer layer, float weight, float speed);
    void SetSpeed(float s);
    void SetDragPower(Vector2 p);
    void SetFloatParam(const std::string& param, float value);
    void SetBoolParam(const std::string& param, bool value);
    void SetTriggerParam(const std::string& param);
    // Skips a few seconds of animation.
    void RandUpdate();

    void EnableStep() override { SetSpeed(m_Speed); }
    void DisableStep() override;
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;

protected:
    Ref<Animator> m_Animator;

private:
    Routine Blend(CharacterAnimatorLayer layer, float target, float speed);

    float m_Speed = 1;
    std::map<CharacterAnimatorLayer, AnimationLayerEntity> m_Layers;
};

// Chooses a character's main pose and idle variant, and mixes the arm poses that held items ask for.
class CharacterAnimator : public CharacterAnimatorBase {
public:
    void FirstFrameStep() override;
    // `animation` is "Idle", "Dragging", or the name of a bool parameter, which stays on until the next call.
    virtual void SetMainAnimation(const std::string& animation);
    // Sets each arm layer to the largest weight requested for that side.
    virtual void RefreshArmsAnimation();
    // Request and withdraw a weight for an arm layer. The name must contain "Left" or "Right".
    void AddSecondAnimation(const std::string& animation, float weight);
    void RemoveSecondAnimation(const std::string& animation);
    void Fields(FieldList&) override;

private:
    float RequestedWeight(std::string_view side) const;

    std::vector<int32_t> m_ValidIdles{0, 1, 2, 4, 5}; // the values of "IdleIndex" to choose from
    std::string m_LastBaseAnimation;                  // the pose parameter that is on; empty for none
    std::map<std::string, float> m_SecondAnimations;
    int32_t m_IdleAnimationNumber = 0;
};

} // namespace game
