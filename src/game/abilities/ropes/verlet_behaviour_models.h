#pragma once

#include "game/world/objects/behaviour_model_base.h"
#include "services/sound/audio_player.h"

namespace game {

class VerletSystem;

// For a rope's handle: a finger drags it no further than m_Distance from the origin, and it stays where it is left.
class VerletDynamicBehaviourModel : public StandardStaticBehaviourModel {
public:
    void CreationStep() override;
    float GetDistance() const { return m_Distance; }
    SceneObject& GetDistanceTestOrigin() const { return *m_DistanceTestOrigin; }
    SceneObject& GetDistanceTestTransform() const { return *m_DistanceTestTransform; }
    void Fields(FieldList&) override;

protected:
    // Returns the control parameters for a drag model that keeps the tool within reach of `origin`.
    PlacementParamsPtr ReachFrom(Ref<SceneObject> origin) const;

    Ref<SceneObject> m_DistanceTestOrigin;    // where the rope is fixed
    Ref<SceneObject> m_DistanceTestTransform; // the point of the tool that must stay within reach
    float m_Distance = 0;
};

// For a tool on a cord: when it is released and neither snaps nor mounts, it glides home. A drag measures its reach
// from home.
class MoveBackVerletDynamicBehaviourModel : public VerletDynamicBehaviourModel {
public:
    void CreationStep() override;
    SceneObject& GetTransformOriginalParent() const { return *m_OriginalParent; }
    Vector2 GetOffset() const { return m_Offset; }
    void PlaySounds() { m_BackSoundPlayer.Play(&Host()); }
    void Fields(FieldList&) override;

protected:
    Ref<SceneObject> m_OriginalParent; // home: the tool rests at its origin
    AudioPlayer m_BackSoundPlayer;
    Vector2 m_Offset; // the held tool drifts this far from where it was grabbed, to show beside the finger
};

// For a tool whose cord glides into a fixed shape at home, and is only simulated while the tool is away.
class MoveBackTakeFormVerletDynamicBehaviourModel : public MoveBackVerletDynamicBehaviourModel {
public:
    void CreationStep() override;
    SceneObject& GetIdleSystemRoot() const { return *m_IdleSystemRoot; }
    SceneObject& GetVerletSystemRoot() const { return *m_VerletSystemRoot; }
    VerletSystem& GetSystem() const;
    // Gives the cord its shape at once, without a glide or a sound.
    void TakeFormAtOnce();
    void Fields(FieldList&) override;

private:
    Ref<SceneObject> m_IdleSystemRoot;   // its children mark the shape,
    Ref<SceneObject> m_VerletSystemRoot; // and the children of this one, in the same order, take it
    Ref<VerletSystem> m_System;
};

} // namespace game
