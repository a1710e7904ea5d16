#pragma once

#include "game/abilities/switches/two_state_objects.h"
#include "game/characters/seats/character_seats.h"
#include "game/world/snap/data_snapper_holder.h"

namespace hospital {

class LaptopChairSH;

// A tap opens or closes the laptop. While it is open, the character on its chair types.
class Laptop final : public Simple2StateObjectWithActionDown {
public:
    void FirstFrameStep() override;
    void SetOn(bool on, bool silent) override;
    // Starts or stops the typing: pose, particles and sound. A closed laptop doesn't start.
    void EnableParticles(bool value);
    void Fields(FieldList&) override;

private:
    Ref<LaptopChairSH> m_ChairSH;
    Refs<SceneObject> m_FoldedTransforms; // open, closed
    Ref<Particles> m_Particle;
    AudioPlayer m_OnSoundPlayer, m_CloseSoundPlayer, m_TypingSoundPlayer;
    bool m_Typing = false;
};

class LaptopChairSH final : public CharacterSnapperHolder {
public:
    void SnapSilent(Snapper& snapper) override;
    void Release(Snapper& snapper) override;
    // Sets the typing pose of the seated character, if there is one.
    void EnableLaptopAnimation(bool value);
    void Fields(FieldList&) override;

private:
    Ref<Laptop> m_Laptop;
    Ref<DataSnapperHolderAnimation> m_LaptopChairActiveSHA; // names the animator's bool for typing
    Ref<Snapper> _currentSnapper;
};

} // namespace hospital
