#pragma once

#include "game/world/snap/snapper_holder.h"

namespace game {

// A holder that never runs out of room. Its spots are a queue whose last one stays free: when that is taken, the first
// object shrinks into a hidden stack; when an object leaves, the top of the stack grows back into the first spot.
// Stacked objects are children of `m_StackTranform` with scale 0 and disabled bodies, and are saved like any other.
class UnlimitedSnapperHolder : public SnapperHolder, public IPreSave {
public:
    // Clones the missing spots. That can't wait for the first frame: a load fills a movable holder before it.
    void CreationStep() override;
    void DisableStep() override { Settle(); }
    void PreSave() override { Settle(); }
    void PostLoad() override;
    void SnapSilent(Snapper& snapper) override;
    void ObjectLeft() override;
    void ForcedRelease(Snapper& snapper) override;
    void Fields(FieldList&) override;

protected:
    virtual void MoveToStack();
    // Closes the gaps in the queue, and refills it from the stack.
    virtual void RestoreQueue();
    virtual void RestoreObjectFromStack(Snapper& snapper, SceneObject& spot);
    // Completes all shrinking and growing at once.
    void FinishScalers();
    // Puts the object where it rests in its spot, at full size.
    void Seat(Snapper& snapper);

private:
    // Ends all motion at once, and closes the gaps in the queue, as the next load would.
    void Settle();
    void ScaleOutFinished(SceneObject& container);
    void ScaleInFinished(Snapper& snapper);
    Snapper* TopOfStack() const;
    Vector3 RestingPosition(Snapper& snapper);

    int32_t m_VisibleCount = 0;
    float m_Step = 0; // each cloned spot is this much nearer than the one before
    float m_LocalScaleForClonesZ = 1;
    Ref<SceneObject> m_StackTranform;
    Refs<SceneObject> m_ScaleOuts; // temporary parents of the shrinking objects
    Refs<Snapper> m_ScaleIns;      // the growing objects
};

// A stacking holder that refuses wide objects, and shrinks or shifts the others to fit its width.
class WidthUnlimitedSnapperHolder : public UnlimitedSnapperHolder {
public:
    struct Fit {
        float scale, positionX;
    };

    void PostLoad() override;
    bool CanSnap(Snapper& snapper) override;
    void SnapSilent(Snapper& snapper) override;
    Fit GetPositionAndScale(const Snapper& snapper) const;
    void Fields(FieldList&) override;

protected:
    void RestoreObjectFromStack(Snapper& snapper, SceneObject& spot) override;

private:
    // Fits the object's spot to it, without moving the object.
    void SetHolderPositionAndScale(Snapper& snapper);

    float m_Width = 0;           // of a spot
    float m_AcceptableWidth = 0; // of an object's ObjectBottom
};

// A toy chest: takes anything narrow enough, except characters.
class UnlimitedAnySnapperHolder : public WidthUnlimitedSnapperHolder {
public:
    bool CanSnapOnlyObjectTest(Snapper& snapper) const override;
};

} // namespace game
