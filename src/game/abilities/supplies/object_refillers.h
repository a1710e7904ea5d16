#pragma once

#include "game/abilities/supplies/limited_population.h"
#include "game/abilities/supplies/object_instance_creator.h"

// Cupboards that restock themselves when their last object is taken. Each kind of object has a subclass of one of the
// two templates at the end, beside its own class:
//
//     class PillBoxCellRefiller final : public CellObjectRefiller<PillBox> {};
//
// What the player puts there counts as stock only if it is as good as new.
namespace game {

class DoorsWithAnimation;
class SnapperHolder;

// Creates one object after the other on its free places, in random order, for as long as the doors stay open.
class ObjectRefillerBase : public ObjectInstanceCreatorNoClick {
public:
    // Starts a refill, in place of a running one.
    void Restock();
    void ToggleColliders(bool on);
    void EnableStep() override;
    void Fields(FieldList&) override;

protected:
    virtual Refs<SceneObject> GetFreeTransforms() const = 0;
    // Returns null if there are no templates.
    virtual SceneObject* CreateNewObjectAt(Vector3 position) = 0;
    virtual void PostRestock() {}
    // A refill waits while this returns false.
    virtual bool CanCreateNow() const { return true; }
    // Returns the objects of the cupboard's kind that are in it: its stock, or the others.
    virtual std::vector<SceneObject*> GetObjects(bool stock) const = 0;
    // Starts a refill if there is no stock and none is running.
    void RestockIfEmpty();

    Ref<DoorsWithAnimation> _doors;
    bool _restockingInProcess = false;

private:
    Routine RestockProcess();
    bool ExceedsPopulation(const SceneObject* created) const;

    float _timeInbetweenObjects = 0.1f;    // seconds
    Refs<PhysicsBody> _collidersToDisable; // during a refill
    bool _limitedPopulation = false;       // stop when the objects' LimitedPopulationEntity is over its limit
};

// Refills the spots of a SnapperHolder.
class SnapperHolderObjectRefillerBase : public ObjectRefillerBase, public IPostLoad {
public:
    void PostLoad() override;
    void Fields(FieldList&) override;

protected:
    Refs<SceneObject> GetFreeTransforms() const override;
    SceneObject* CreateNewObjectAt(Vector3 position) override;
    void PostRestock() override;

private:
    Ref<SnapperHolder> _snapperHolderToRestock;
};

// Refills a shelf by dropping objects onto it. It sits on the surface, which is the parent of the objects that lie
// there. Used ones that the player puts back, and those of another cell, lie behind the stock.
class CellObjectRefillerBase : public ObjectRefillerBase {
public:
    void ChildrenChangedStep() override { StartRoutine(CheckLater()); }
    void PhysicsStep() override;
    void Fields(FieldList&) override;

protected:
    Refs<SceneObject> GetFreeTransforms() const override { return _spawnPositions; }
    SceneObject* CreateNewObjectAt(Vector3 position) override { return CreateObjectInstance(position, NoFinger); }
    bool CanCreateNow() const override;

private:
    Routine CheckLater();
    void KeepStockInFront();

    Refs<SceneObject> _spawnPositions;
    float _secondsOpen = 0;
};

template <class T, class Base>
class ObjectRefiller : public Base {
public:
    // Returns true if the object counts as stock. Override it for a T that can be used up.
    virtual bool IsStock(const T& object) const { return Base::Creates(object.Host()); }

private:
    std::vector<SceneObject*> GetObjects(bool stock) const final {
        std::vector<SceneObject*> objects;
        for (T* one : Base::Host().template All<T>(In::Below))
            if (IsStock(*one) == stock) objects.push_back(&one->Host());
        return objects;
    }
};

template <class T>
using SnapperHolderObjectRefiller = ObjectRefiller<T, SnapperHolderObjectRefillerBase>;
template <class T>
using CellObjectRefiller = ObjectRefiller<T, CellObjectRefillerBase>;

} // namespace game
