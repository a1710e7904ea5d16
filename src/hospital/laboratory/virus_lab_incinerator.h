#pragma once

#include "engine/motion/particles.h"
#include "hospital/laboratory/virus_snapper_holder.h"

namespace hospital {

// The steamer, which puffs a germ away.
class VirusLabIncinerator final : public VirusSnapperHolder, public IPreSave {
public:
    // The clip's event: the germ vanishes.
    void Effects();
    // Destroys a held germ at once, without effects.
    void ResetProcess();

    void PlayEffects(Snapper& snapper) override;
    void FirstFrameStep() override;
    void EnableStep() override;
    void DisableStep() override { ResetProcess(); }
    void PreSave() override;
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;

private:
    void SetWorking(bool working);

    Ref<Particles> m_Fire; // steam and bubbles
    Ref<ClipPlayer> m_Animation;
    Ref<SceneObject> m_ExplosionPosition;
    AudioPlayer m_DestroySoundPlayer; // a loop
    AudioPlayer m_ExplosionSoundPlayer;
};

} // namespace hospital
