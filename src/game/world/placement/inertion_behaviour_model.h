#pragma once

#include "game/world/objects/behaviour_model_base.h"
#include "services/sound/audio_player.h"

namespace game {

// For objects on wheels: flung sideways, they drift as they fall and roll on along the ground.
class StandardInertionDynamicBehaviourModel : public StandardDynamicBehaviourModelBase {
public:
    StandardInertionDynamicBehaviourModel();

    // The throw, handed from model to model: units a frame, negative to the left.
    void SetInertion(float speed) { m_InertionX = speed; }
    float GetInertion() const { return m_InertionX; }
    float GetInertionDump() const { return m_InertionDump; }
    float GetInertionMax() const { return m_MaxInertion; }
    const Refs<SceneObject>& GetRolllingEdgeTransforms() const { return m_RollEdges; }

    void SetInertionSoundVolume(float volume);
    void PauseInertionSound(bool pause);
    void Fields(FieldList&) override;

private:
    Refs<SceneObject> m_RollEdges; // left and right: the object stops where the leading one has no "Ground"
    AudioPlayer m_RollSoundPlayer; // a loop
    float m_InertionDump = 0.95f;  // multiplies the speed in every physics step
    float m_MaxInertion = 0.3f;    // units a physics step
    float m_InertionX = 0;
    std::shared_ptr<AudioElement> m_Audio; // created by the first roll
};

} // namespace game
