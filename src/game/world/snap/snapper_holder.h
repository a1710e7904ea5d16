#pragma once

#include "engine/objects/operations.h"
#include "game/world/objects/interactable_object.h"
#include "game/world/objects/save_hooks.h"
#include "library/reactive/rx_ref.h"

#include <memory>

namespace services {
class AudioElement;
}

namespace game {

class DataSnapperHolder;
class PlacementModelBaseParams;
class Snapper;

// What a snap does to an object that can be flipped.
enum class SnapperHolderFlip : int32_t { NoAction, Normal, Flip };
ENUM_NAMES(SnapperHolderFlip, NoAction, Normal, Flip)

// Has spots for objects: a shelf, a tray, a rack. A spot is occupied when a `Snapper` is its direct child; no other
// state records that.
class SnapperHolder : public InteractableObjectWithParameters, public IPostLoad {
public:
    void PostLoad() override;
    virtual bool CanSnap(Snapper& snapper);
    // Returns whether it accepts that kind of object at all.
    virtual bool CanSnapOnlyObjectTest(Snapper& snapper) const;
    // Returns the spot for a snapper, or any free spot if `snapper` is null; -1 if all are occupied.
    virtual int GetFreeSpotIndex(Snapper* snapper);
    virtual void PlayEffects(Snapper& snapper);
    virtual std::shared_ptr<AudioElement> PlayDefaultSound(SceneObject& snapper);
    virtual SceneObject* PlayDefaultParticles(SceneObject& snapper);
    virtual void Release(Snapper& snapper);       // unlinks the object, which may still be in its spot
    virtual void ObjectLeft();                    // called when a released object has left its spot
    virtual void ForcedRelease(Snapper& snapper); // ejects the object
    virtual SceneObject* GetSnapTransform(int index) const;
    virtual void Snap(Snapper& snapper);
    virtual void FastSnap(Snapper& snapper);   // without effects; complete when the call returns
    virtual void SnapSilent(Snapper& snapper); // the holder's side of a snap; also called after a load
    virtual const std::string& GetSnapperHolderTransformName() const { return m_SnapTransformName; }
    // Returns whether people can ride in the objects that it holds.
    virtual bool TakesPassengers() const { return false; }
    // Returns true if the holder has placed the object itself.
    virtual bool SetPlacementOnSnap(Snapper&, SceneObject&, bool /*effect*/) { return false; }

    // Returns one entry per spot; null for a free spot.
    std::vector<Snapper*> GetSnappedSnappers() const;
    Snapper* GetAnySnappedSnapper() const;
    int GetSnappedCount() const;
    void ReleaseForced();
    void ReleaseForced(Snapper& snapper);
    DataSnapperHolder* Parameters() const;
    const Refs<SceneObject>& GetSnapTransforms() const { return m_SnapTransforms; }
    void SetSnapTransforms(Refs<SceneObject> transforms) { m_SnapTransforms = std::move(transforms); }
    void SetSnapTransformName(std::string name) { m_SnapTransformName = std::move(name); }
    void Fields(FieldList&) override;

    // The number of occupied spots. Notifies subscribers after every snap, even if one object replaced another.
    RxRef<int32_t> SnappedCount{0, [](int32_t, int32_t) { return false; }};
    Event<> Snapped; // raised with OnSnapped, for subscribers in code

protected:
    // Moves all children between spots. `destination` takes on the pose of `source`, but keeps its own depth.
    virtual void MoveChildTransforms(SceneObject& destination, SceneObject& source);

    Refs<SceneObject> m_SnapTransforms;
    bool m_SnapToClosest = true;                   // else to any free place
    std::string m_SnapTransformName;               // the point of an object that goes into the place; "" for its middle
    Refs<SnapperHolder> m_ConcurentSnapperHolders; // while one of them is occupied, this one accepts nothing
    SnapperHolderFlip m_Flip = SnapperHolderFlip::NoAction;
    WiredCalls OnSnapped;

private:
    void Drop(Snapper& snapper, std::shared_ptr<PlacementModelBaseParams> parameters);
};

// Saves the contents of a fixed object's holder, for snappers that aren't saved themselves.
class StaticSnapperSave final : public InteractableObject {
public:
    bool ApplyState(const StateMicroSaveData& data) override;
    StatePtr GetState() override;
    void Fields(FieldList&) override;

private:
    Ref<Snapper> m_Snapper;
};

} // namespace game
