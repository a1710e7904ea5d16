#pragma once

#include "game/world/objects/permanent_simulation_zone.h"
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
    void PhysicsStep() override { m_Zone.Step(Host()); }
    void Dispose() override { m_Zone.Close(Host()); }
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
    std::string m_OpenAnimation, m_CloseAnimation, m_PressedAnimation, m_CloseWithTrashAnimation; // stored, not used

private:
    PermanentSimulationZone m_Zone{PhysicsBodyType::Snapper, PhysicsBodyType::SnapperHolder};
};

} // namespace hospital
