#pragma once

#include "engine/basics/event.h"
#include "game/world/objects/placement_model_base.h"

namespace game {

class SnapperHolder;

// The seat's pose, local to `Parent`.
class StandardMountSnapPlacementModelParams : public PlacementModelBaseParams {
public:
    Ref<SceneObject> Parent;
    Vector3 LocalRotation, LocalPosition, LocalScale; // angles in degrees
    Action<> ActionFinished;                          // called when the object has arrived, before it rests

    StandardMountSnapPlacementModelParams(Ref<SceneObject> parent, Vector3 localPosition, Vector3 localRotation,
                                          Vector3 localScale, Action<> actionFinished);
};

class StandardSnapPlacementModelParams : public StandardMountSnapPlacementModelParams {
public:
    bool DelayedZet; // keeps its depth until it has arrived
    Ref<SnapperHolder> Holder;

    StandardSnapPlacementModelParams(Ref<SceneObject> parent, Vector3 localPosition, bool delayedZet,
                                     Vector3 localRotation, Vector3 localScale, Ref<SnapperHolder> holder,
                                     Action<> actionFinished);
};

class StandardSnapJumpyInPlacementModelParams final : public StandardSnapPlacementModelParams {
public:
    float In;

    StandardSnapJumpyInPlacementModelParams(Ref<SceneObject> parent, Vector3 localPosition, Vector3 localRotation,
                                            Vector3 localScale, Action<> actionFinished, float inY,
                                            Ref<SnapperHolder> holder);
};

// Tweens an object into its seat, locked against touches, and then lets it rest there.
class SeatingPlacementModel : public StandardDynamicPlacementModel {
public:
    void InstantFinalization() override;
    void AllTweensFinished() override { InstantFinalization(); }
    bool IsLanding() const override { return true; }

protected:
    // `session` is the prefix of the lock's session string; `rest` names the model that follows.
    SeatingPlacementModel(const char* session, const char* rest)
        : m_Session(session)
        , m_Rest(rest) {}
    void Lock();
    void Glide(Vector3 position);
    void Finalization();

private:
    const char *m_Session, *m_Rest;
};

class StandardSnapPlacementModel : public SeatingPlacementModel {
public:
    StandardSnapPlacementModel()
        : SeatingPlacementModel("Snap_", "IdleAfterSnap") {}
    void Construct() override;
};

// Doesn't move the object: only rotates and scales it in place.
class StandardSnapJumpyInPlacementModel final : public StandardSnapPlacementModel {
public:
    void Construct() override;
    void AllTweensFinished() override { Finalization(); }
};

class StandardMountPlacementModel final : public SeatingPlacementModel {
public:
    StandardMountPlacementModel()
        : SeatingPlacementModel("Mount_", "IdleAfterMount") {}
    void Construct() override;
};

} // namespace game
