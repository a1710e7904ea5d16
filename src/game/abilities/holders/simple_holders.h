#pragma once

#include "game/world/snap/snapper_holder.h"

// Holders that differ from SnapperHolder in one rule.
namespace game {

// Stands objects on its spots by their bottom.
class BottomSnapperHolder : public SnapperHolder {
public:
    const std::string& GetSnapperHolderTransformName() const override;
};

// Takes any object that has a point named `m_SnapTransformName`, whatever its tag or name.
class SnapperHolderByTransformName : public SnapperHolder {
public:
    bool CanSnapOnlyObjectTest(Snapper& snapper) const override;
    bool TakesPassengers() const override { return true; } // a wagon's coupling
};

// A peg: takes any object that has a loop to hang by.
class HookSnapperHolder : public SnapperHolderByTransformName {
public:
    bool TakesPassengers() const override { return false; }
};

// As SnapperHolderByTransformName, but searches from the object's root instead of from its Snapper.
class TransformMustSnapperHolder : public SnapperHolder {
public:
    bool CanSnapOnlyObjectTest(Snapper& snapper) const override;
};

// Takes nothing more once an object has left it. That isn't saved: after a load it is usable again.
class OneTimeSnapperHolder : public SnapperHolder {
public:
    void PostLoad() override;
    bool CanSnap(Snapper& snapper) override { return !m_Disabled && SnapperHolder::CanSnap(snapper); }
    void Release(Snapper& snapper) override;
    void Fields(FieldList&) override;

protected:
    bool m_Disabled = false;
};

// Never fills up: a newcomer pushes an object out. What leaves it without a finger lands in front of the holder's
// object, which could hide it otherwise, and beside what lies there.
class ExchangeableSnapperHolder : public SnapperHolder {
public:
    int GetFreeSpotIndex(Snapper* snapper) override;
    void Snap(Snapper& snapper) override;
    void ForcedRelease(Snapper& snapper) override;
    // Drops `old` below the newcomer.
    virtual void DropObject(Snapper& old, Snapper& newcomer);

private:
    // Drops it to a free place in front of the holder's object, near the x of `target`.
    void DropInFront(Snapper& snapper, Vector3 target);
};

// Shrinks what it takes, and then destroys it.
class SnapperHolderDestroy : public SnapperHolder {
public:
    bool SetPlacementOnSnap(Snapper& snapper, SceneObject& spot, bool effect) override;
    // Called just before the object is destroyed.
    virtual void OnShrinkEnd(Snapper& snapper);
};

} // namespace game
