#pragma once

#include "hospital/laboratory/virus_snapper_holder.h"

namespace hospital {

// One of the twin jars: copies its germ into the other, its sibling. Each names the other as its concurrent holder.
class VirusLabMultiplier final : public VirusSnapperHolder, public IPreSave {
public:
    void SetWorking(bool working) { _isWorking = working; }
    // Events of the clip: the copying begins, and the copy pops out.
    void OnStart() { m_ChangeSoundPlayer.Play(&Host()); }
    void OnFinish();
    static Snapper& CreateDuplicate(Virus& virus);
    // Completes a multiplication at once.
    void ResetState();

    // Ejects the sibling's germ unless the machine is working, also when CanSnap only asks: an occupied concurrent
    // holder would make it refuse.
    int GetFreeSpotIndex(Snapper*) override;
    void PlayEffects(Snapper& snapper) override;
    void FirstFrameStep() override;
    void EnableStep() override;
    void DisableStep() override { ResetState(); }
    void PreSave() override;
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;

private:
    SnapperHolder* Sibling() const;
    // Sets the state of both chambers, and that of this one's loop sound.
    void SetMachineWorking(bool working);

    Ref<ClipPlayer> m_Animation;
    Ref<SceneObject> m_ExplosionPosition;
    AudioPlayer m_ChangeSoundPlayer, m_FinishSoundPlayer, m_LoopSoundPlayer;
    bool m_CopyIsDue = false; // from the start of this chamber's clip until it has made the copy
};

} // namespace hospital
