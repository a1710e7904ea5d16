#pragma once

#include "engine/records/curve.h"
#include "game/world/objects/interactable_object.h"
#include "game/world/objects/save_hooks.h"

namespace game {

class InfectionEntityWithAnimation;
class InfectionTransferPlacementModelParams;
class PhysicsCapsule;
class VirusInfectionWall;

// Where one germ rests while its hub is off. It is a child of the hub.
class InfectionHubLandingSpot final : public AdvancedSceneBehaviour {
public:
    bool Occupied() const { return _occupied; }
    void SetOccupied(bool occupied) { _occupied = occupied; }

private:
    bool _occupied = false;
};

// The parent of a character's germs of one illness. Keeps their number, and launches new ones at a sneeze.
class InfectionHub final : public InteractableObject, public IPreSave {
public:
    // Removes surplus germs, or adds the missing ones as Replenish does.
    void SetEntityCountTo(int desiredEntityCount, bool fast);
    // Adds germs: one every second or two, or with `fast` all at once.
    void Replenish(int howMany, bool fast);

    // Each launches a new germ. `endDelegate` may be null; it isn't called if `opponent` is destroyed meanwhile.
    void SendToOpponent(InfectionHub& opponent, Action<> endDelegate); // the germ stays there
    void Visit(InfectionHub& opponent, Action<> endDelegate);          // the germ bounces off and fades
    void SendToWall(VirusInfectionWall& wall);

    // Lets the germs wander, or with false settle on the landing spots.
    void SetActive(bool value);
    // Gives the germ a free landing spot, or removes it if there is none.
    void LandEntity(InfectionEntityWithAnimation& e);

    // Returns the germs that aren't fading.
    std::vector<InfectionEntityWithAnimation*> GetEntities() const;
    PhysicsCapsule& GetBody() const { return *m_PhysicsBody; }
    bool IsEnabled() const { return m_Enabled; }

    void PhysicsStep() override;
    void FrameStep() override;
    void PreSave() override;
    void Fields(FieldList&) override;

private:
    InfectionEntityWithAnimation& SpawnInstance(SceneObject* parent, Vector3 position) const;
    InfectionEntityWithAnimation& SpawnHere(Vector3 position);
    InfectionEntityWithAnimation& SpawnFlying() const;
    Vector3 LaunchPosition() const;
    void PlanFlight(InfectionTransferPlacementModelParams& flight, const InfectionHub& opponent) const;
    std::vector<Vector3> GetRandomFlightCurveTo(const InfectionHub& opponent) const;
    void Adopt(InfectionEntityWithAnimation& germ);
    void DrawReplenishWait();

    Ref<PhysicsCapsule> m_PhysicsBody; // germs wander in it, and flights aim at it
    Ref<SceneObject> m_ZigZagEntityToCreate;
    float m_ReplenishTimeMin = 1, m_ReplenishTimeMax = 2; // seconds
    float m_ReturnSpeed = 0.5f;                           // towards the landing spots, in units a second
    Refs<InfectionHubLandingSpot> m_LandingSpots;

    // The flight is a cubic Bézier curve.
    Ref<SceneObject> spawnPoint;
    int32_t segments = 12;           // its number of points
    float speed = 0.5f;              // units a second
    Curve speedOverLifetime{{0, 1}}; // multiplies the speed; must stay above 0
    float midPointDeviation = 0.2f;  // the spread of the control points
    float midPointYOffset = 2;       // their height

    int32_t m_ReplenishCounter = 0; // germs still to come
    float m_ReplenishWait = 0;      // seconds until the next one
    bool m_Enabled = true;
    bool m_Returning = false; // germs are moving to their landing spots
};

} // namespace game
