#pragma once

#include "engine/objects/operations.h"
#include "game/things/objects/interactable_object.h"
#include "game/things/objects/save_hooks.h"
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

// Has places for objects: a shelf, a tray, a rack. A place is taken when something that snaps is its direct child;
// nothing else remembers it.
class SnapperHolder : public InteractableObjectWithParameters, public IPostLoad {
public:
    void PostLoad() override;
    virtual bool CanSnap(Snapper& snapper);
    // Whether it takes objects of that kind at all.
    virtual bool CanSnapOnlyObjectTest(Snapper& snapper) const;
    // The place for a snapper, or any free one without a snapper; -1 when all are taken.
    virtual int GetFreeSpotIndex(Snapper* snapper);
    virtual void PlayEffects(Snapper& snapper);
    virtual std::shared_ptr<AudioElement> PlayDefaultSound(SceneObject& snapper);
    virtual SceneObject* PlayDefaultParticles(SceneObject& snapper);
    virtual void Release(Snapper& snapper);       // it has left
    virtual void ForcedRelease(Snapper& snapper); // it is thrown out
    virtual SceneObject* GetSnapTransform(int index) const;
    virtual void Snap(Snapper& snapper);
    virtual void FastSnap(Snapper& snapper);   // without effects, and done when the call returns
    virtual void SnapSilent(Snapper& snapper); // what it means to the holder; after a load as well
    virtual const std::string& GetSnapperHolderTransformName() const { return m_SnapTransformName; }
    // True when the holder has placed the object itself.
    virtual bool SetPlacementOnSnap(Snapper&, SceneObject&, bool /*effect*/) { return false; }

    // By place; none where it is free.
    std::vector<Snapper*> GetSnappedSnappers() const;
    Snapper* GetAnySnappedSnapper() const;
    int GetSnappedCount() const;
    void ReleaseForced();
    void ReleaseForced(Snapper& snapper);
    // Updates SnappedCount. Call it if a released object leaves its spot only after Release.
    void CountAfterRelease();
    DataSnapperHolder* Parameters() const;
    const Refs<SceneObject>& GetSnapTransforms() const { return m_SnapTransforms; }
    void SetSnapTransforms(Refs<SceneObject> transforms) { m_SnapTransforms = std::move(transforms); }
    void SetSnapTransformName(std::string name) { m_SnapTransformName = std::move(name); }
    void Fields(FieldList&) override;

    // Of taken places. Told after every snap, also when one thing took the place of another.
    RxRef<int32_t> SnappedCount{0, [](int32_t, int32_t) { return false; }};
    Event<> Snapped; // raised with OnSnapped, for subscribers in code

protected:
    Refs<SceneObject> m_SnapTransforms;
    bool m_SnapToClosest = true;                   // else to any free place
    std::string m_SnapTransformName;               // the point of an object that goes into the place; "" for its middle
    Refs<SnapperHolder> m_ConcurentSnapperHolders; // while one of them holds something, this one takes nothing
    SnapperHolderFlip m_Flip = SnapperHolderFlip::NoAction;
    WiredCalls OnSnapped;

private:
    void Drop(Snapper& snapper, std::shared_ptr<PlacementModelBaseParams> parameters);
};

// Keeps what a fixed object's holder holds, for snappers that aren't saved themselves.
class StaticSnapperSave final : public InteractableObject {
public:
    void ApplyState(const StateMicroSaveData& data) override;
    StatePtr GetState() override;
    void Fields(FieldList&) override;

private:
    Ref<Snapper> m_Snapper;
};

} // namespace game
