#pragma once

#include "game/abilities/switches/two_state_objects.h"
#include "game/world/objects/save_hooks.h"
#include "services/sound/audio_player.h"

namespace game {

class HideCandidates;

// A door, lid or drawer that a touch opens (on) and closes (off). While it moves, none of its bodies is enabled.
class DoorsWithAnimation : public Simple2StateObjectWithActionDown, public IPostLoad {
public:
    void FirstFrameStep() override;
    // Only stores the state: PostLoad shows it, once the objects behind the door exist.
    bool ApplyState(const StateMicroSaveData& data) override;
    void PostLoad() override { SetOn(m_On, true); }
    void SetOn(bool on, bool silent) override;
    // Calls SetOn only if the state changes.
    void SetOnOutside(bool on, bool silent);
    // Enables the bodies of the current state, and shows or hides the objects behind the door.
    virtual void RefreshColliders();
    void Fields(FieldList&) override;

protected:
    Refs<PhysicsBody> m_ColliderClosed, m_ColliderOpened; // enabled only while the door rests in that state
    AudioPlayer m_OpenSoundPlayer, m_CloseSoundPlayer;
    Ref<HideCandidates> m_HiddenObjects; // optional
    Ref<OptiTwoStateAnimation> m_Animation;

private:
    void EnableBodies(const Refs<PhysicsBody>& bodies, bool enabled) const;
};

// A door that also makes the objects behind it untouchable while it is closed.
class DoorsWithObjectCollidersDisabling : public DoorsWithAnimation {
public:
    void SetOn(bool on, bool silent) override;
    void Fields(FieldList&) override;

protected:
    Ref<SceneObject> m_ObjectHubTransform; // the parent of those objects
};

} // namespace game
