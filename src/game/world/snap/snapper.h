#pragma once

#include "game/world/objects/interactable_object.h"
#include "game/world/objects/save_hooks.h"
#include "game/world/physics/physics_body.h"
#include "game/world/snap/held.h"

namespace game {

class SnapperHolder;

// Lets its object snap into holders' spots. Put it on the object's root.
class Snapper : public InteractableObject, public IPostLoad, public IHeld {
public:
    bool IsHeld() const override { return static_cast<bool>(m_SnapperHolderParent); }
    bool TakesPassengers() const override;
    Action<> WayBack() override;
    bool KeepsTouched() const override { return false; }
    void ActionDown(Vector3 mousePosition, int index) override;
    void ActionUp(Vector3 mousePosition) override;
    void PostLoad() override {}
    // Moves the object into the holder's spot, with sounds and sparkles if `effect` is set.
    virtual void OnSnapped(SnapperHolder& holder, SceneObject& spot, bool effect);
    virtual void OnFastSnapped(SnapperHolder& holder, SceneObject& spot, bool effect) {
        OnSnapped(holder, spot, effect);
    }
    virtual void SetPlacementOnSnaped(SnapperHolder& holder, SceneObject& spot, bool effect);
    virtual void OnSnappedSilent(SnapperHolder& holder) { m_SnapperHolderParent = &holder; }
    virtual void OnReleased(SnapperHolder&) { m_SnapperHolderParent = nullptr; }
    virtual void PlayEffects(SnapperHolder&) {}
    // Returns the object's offset in the spot: aligned by the marker that the holder names, if the object has it.
    virtual Vector3 GetPositionOffset(SnapperHolder& holder) const;
    virtual Vector3 GetRotationOffset(SnapperHolder& holder) const; // degrees
    virtual bool CanBeSnapped(SnapperHolder&) const { return !m_SnapperHolderParent; }

    SnapperHolder* GetSnapperHolder() const { return m_SnapperHolderParent.Get(); } // null while free
    // Returns true in a holder other than the one that a finger last took the object from.
    bool IsNewcomer() const { return m_SnapperHolderParent && m_SnapperHolderParent != m_LastHolder; }

    // A pose in a holder's spot.
    struct Seat {
        SceneObject& spot;
        Vector3 position, angles;
        bool delayedZet = false; // keeps its depth until it has arrived
    };
    // Glides into the seat. On arrival both play their effects, if `effect` is set.
    void TakeSeat(SnapperHolder& holder, const Seat& seat, bool effect);

private:
    void OfferSnaps();
    Ref<SnapperHolder> m_SnapperHolderParent, m_LastHolder;
};

} // namespace game
