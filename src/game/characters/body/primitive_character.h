#pragma once

#include "game/world/objects/behaviour_model_base.h"

namespace engine {
class ClipPlayer;
}

// Simple figures without a skeleton, such as the cat.
namespace game {

// Plays the figure's clips by name, and resumes the last one when the figure is enabled again.
class PrimitiveCharacterAnimator final : public AdvancedSceneBehaviour {
public:
    // Both return the clip's length in seconds. For an unknown name they change nothing and return the lowest float.
    float Play(const std::string& name);     // cross-fades, unless it is the current clip
    float StopPlay(const std::string& name); // starts it at once, from its beginning
    const std::string& GetLastAnimation() const { return m_AnimationName; }

    void CreationStep() override { Play(m_InitialAnimation); }
    void EnableStep() override { StopPlay(m_AnimationName); }
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;

private:
    Ref<ClipPlayer> m_Animation;
    std::string m_InitialAnimation = "Run";
    std::string m_AnimationName;
};

// Is dragged like a person, and rests like a thing.
class PrimitiveCharacterBehaviourModel final : public StandardDynamicBehaviourModel {
public:
    PrimitiveCharacterBehaviourModel();
};

} // namespace game
