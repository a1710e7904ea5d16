#pragma once

#include "game/world/objects/dynamic_simulation_entity.h"
#include "hospital/bins/trash_can.h"
#include "services/sound/audio_player.h"

namespace engine {
class ClipPlayer;
}

namespace hospital {

// A bin whose lid opens for rubbish that is carried over it, and flaps at a tap.
class RubishBin : public TrashCan, public IDispose {
public:
    void PostLoad() override;
    void Dispose() override { m_Contacts.Stop(Host()); }
    void ActionDown(Vector3 mousePosition, int index) override;
    void Snap(Snapper& snapper) override;
    void Open() override;
    void Close() override;
    void Fields(FieldList&) override;

protected:
    void FadeLidTo(const std::string& clip);
    void PlaySound(AudioPlayer& player, float delaySeconds = 0);

    Ref<ClipPlayer> m_Animation; // the lid: "Open", "Close", "Clicked" and "CloseWithTrash"
    AudioPlayer m_OpenSoundPlayer, m_CloseSoundPlayer, m_TrashSoundPlayer;

private:
    DynamicSimulationEntity m_Contacts{PhysicsBodyType::Snapper, PhysicsBodyType::SnapperHolder};
};

} // namespace hospital
