#pragma once

#include "game/world/objects/interactable_object.h"
#include "game/world/objects/placement_model_base.h"
#include "game/world/objects/save_hooks.h"

#include <functional>
#include <map>
#include <memory>
#include <string>

namespace game {

class BehaviourModelBaseMicroSaveData final : public StateMicroSaveData {
public:
    std::string Model, ModelParameters;
    RECORD(StateMicroSaveData, Model, ModelParameters)
};

// A factory for one kind of placement model.
using PlacementCreator = std::function<std::shared_ptr<PlacementModelBase>()>;
template <class T>
PlacementCreator Creates() {
    return [] { return std::make_shared<T>(); };
}

// The state machine that positions and moves an object: it runs one placement model at a time, created by name. A
// caller that must not be interrupted locks it with a session string; requests from other sessions are then refused.
class BehaviourModelBase : public InteractableObject, public IPreSave, public IDispose {
public:
    using Creators = std::map<std::string, PlacementCreator, std::less<>>;

    bool ApplyState(const StateMicroSaveData& data) override;
    StatePtr GetState() override;
    void PreSave() override;
    void Dispose() override;
    void DestroyStep() override { Dispose(); }
    // Registers or replaces the factory for `key`. `prm` is passed to every model that it creates.
    virtual void Add(const std::string& key, PlacementCreator creator, PlacementParamsPtr prm = nullptr);
    // Replaces the current model and returns the new one. Returns null if another session holds the lock, or if `type`
    // is unknown; in the latter case the object is left without a model.
    virtual std::shared_ptr<PlacementModelBase>
    CreatePlacementModel(const std::string& type, const std::string& session, PlacementParamsPtr parameters = nullptr);
    virtual void InstantFinalization();

    bool LockBySession(const std::string& session);
    bool UnLockBySession(const std::string& session);
    void UnLockForced() { m_LockerString.clear(); }
    const std::string& GetLockSession() const { return m_LockerString; } // "" if unlocked

    const std::shared_ptr<PlacementModelBase>& GetCurModel() const { return m_PlacementModel; }
    const std::string& GetCurModelType() const { return m_CurModelType; }
    void ShowType() const;

protected:
    explicit BehaviourModelBase(std::shared_ptr<const Creators> creators = std::make_shared<Creators>())
        : m_Creators(std::move(creators)) {}

private:
    std::string m_CurModelType, m_LockerString;
    std::shared_ptr<const Creators> m_Creators; // shared by all instances of a class; Add copies on write
    std::map<std::string, PlacementParamsPtr, std::less<>> m_Params;
    std::shared_ptr<PlacementModelBase> m_PlacementModel;
};

// The constructors of these classes, in placement/standard_models.cpp, list their placement models.

class StandardDynamicBehaviourModelBase : public BehaviourModelBase {
protected:
    StandardDynamicBehaviourModelBase();
};

// For movable objects.
class StandardDynamicBehaviourModel : public StandardDynamicBehaviourModelBase {};

// For movable objects that can also be tapped.
class StandardClickDragDynamicBehaviourModel final : public StandardDynamicBehaviourModelBase {
public:
    StandardClickDragDynamicBehaviourModel();
};

// For fixed objects, which save nothing of their placement.
class StandardStaticBehaviourModel : public BehaviourModelBase {
public:
    StandardStaticBehaviourModel();
    StatePtr GetState() override { return nullptr; }
};

// For touchable objects that don't move: forwards touches to their components.
class StandardPassInputBehaviourModel final : public BehaviourModelBase {
public:
    StandardPassInputBehaviourModel();
    StatePtr GetState() override { return nullptr; }
};

} // namespace game
