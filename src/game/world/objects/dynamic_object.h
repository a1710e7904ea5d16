#pragma once

#include "game/world/objects/dynamic_simulation_entity.h"
#include "game/world/objects/object_base.h"

namespace game {

// The root component of an object that the player can carry.
class DynamicObject : public SemiDynamicObject, public IDispose {
public:
    void CreationStep() override;
    void DestroyStep() override { Dispose(); }
    void ActionDown(Vector3 mousePosition, int index) override;
    void ActionUp(Vector3 mousePosition) override;
    void SetId(std::string id) override;
    void Dispose() override;
    // Add the object to, and remove it from, the registry of movable objects. Only registered objects are saved.
    virtual void Enable();
    virtual void Disable();

    bool CanRecycle() const { return m_CanRecycle; } // machines may throw it away
    void SetCanRecycle(bool can) { m_CanRecycle = can; }
    const std::string& GetGOName() const { return m_GOName; }
    // Sends the analytics event of a character's action, such as "PickUp". Sends nothing while a world is loading.
    void LogCharacterAction(const std::string& action) const;
    void Fields(FieldList&) override;

private:
    void OfferBlockers();
    void NotifyContacts();

    bool m_CanRecycle = false;
    bool m_OnlySelfTracking = false;
    std::string m_GOName; // the key of its template
    bool m_Registered = false;
    std::vector<DynamicSimulationEntity> m_DynamicSimulations;
};

} // namespace game
