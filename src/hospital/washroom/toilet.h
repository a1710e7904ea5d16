#pragma once

#include "game/abilities/switches/doors.h"
#include "game/characters/seats/character_seats.h"
#include "hospital/bins/trash_can.h"

namespace engine {
class Animator;
}
namespace game {
class GravityParentRedirect;
}

namespace hospital {

// The toilet's lid; on is open.
class Toilet final : public Simple2StateObjectWithActionDown {
public:
    void SetOn(bool on, bool silent) override;
    // Makes the raised lid touchable or not.
    void ColliderToggle(bool on);
    void Fields(FieldList&) override;

private:
    Ref<Animator> m_Animator;
    Ref<PhysicsBody> m_ColliderTop;
    AudioPlayer m_OpenSoundPlayer, m_CloseSoundPlayer;
};

// The toilet's seat. It needs the lid open, and flushes when the character leaves.
class ToiletSHA final : public CharacterSnapperHolder {
public:
    bool CanSnap(Snapper& snapper) override;
    void PlayEffects(Snapper& snapper) override;
    void SnapSilent(Snapper& snapper) override;
    void Release(Snapper& snapper) override;
    void Fields(FieldList&) override;

private:
    Ref<Toilet> m_Toilet;
    AudioPlayer m_FartSoundPlayer, m_ToiletFlushSoundPlayer;
    Ref<Particles> m_FlushParticles;
};

// The toilet's bowl. It swallows rubbish while the lid is open and the seat is free.
class ToiletTrashCan final : public TrashCan {
public:
    bool CanSnap(Snapper& snapper) override;
    void Fields(FieldList&) override;

private:
    Ref<Toilet> m_Toilet;
    Ref<SnapperHolder> m_SnapperHolder; // the seat
};

// The cubicle's door. It turns opaque when it is closed on a character.
class WcDoors final : public DoorsWithAnimation {
public:
    void SetOn(bool on, bool silent) override;
    bool IsCharacterInside() const;
    void Embolden(bool on);
    void Fields(FieldList&) override;

private:
    Ref<SceneObject> m_EmboldenedDoor, m_SeethroughDoor;
    Ref<ToiletSHA> m_CharacterHolder;
    Ref<GravityParentRedirect> m_ToiletRedirector; // the cubicle's floor
    Ref<SceneObject> m_ButtonActive;               // the "occupied" sign
};

} // namespace hospital
