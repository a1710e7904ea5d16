#pragma once

#include "game/world/objects/interactable_object.h"
#include "services/sound/audio_player.h"

namespace library {
class OptiMomentFactorAnimation;
}

namespace game {

class CharacterVirusInfectionManager;
class DripMount;

enum class DripEmo : int32_t { Idle, Happy, Drop };

// A bag on a stand, which runs while its DripMount is on a patient's arm. When it is empty, it cures all the patient's
// illnesses. It is refilled when the cuff is taken off, or when the patient falls ill again. The level isn't saved: a
// loaded drip starts full.
class Drip : public InteractableObject {
public:
    // Shows that face alone.
    void SetEmo(DripEmo e);
    void SetLevel(float l);
    void SetDroping(bool droping);
    bool IsDroping() const { return m_Droping; }

    void CreationStep() override { SetDroping(false); }
    void PhysicsStep() override;
    void Fields(FieldList&) override;

private:
    void StartAgainIfIll();
    void HealPatient();
    CharacterVirusInfectionManager* GetPatient() const; // null while nobody wears the cuff

    Ref<DripMount> m_Mount;
    Refs<SceneObject> m_Emos; // by DripEmo
    Ref<OptiMomentFactorAnimation> m_Liquid;
    float m_DripTime = 13; // seconds from full to empty
    AudioPlayer m_SuccesAudio;
    float m_Level = 1; // 0 is empty
    bool m_Droping = false;
};

} // namespace game
