#pragma once

#include "engine/basics/enum_names.h"
#include "engine/basics/ordered.h"
#include "game/world/objects/save_hooks.h"
#include "library/core/advanced_scene_behaviour.h"
#include "library/core/int2.h"

#include <string>

namespace game {

// The purpose of a body. The numbers are stored, so they must not change.
enum class PhysicsBodyType : int32_t {
    Click,              // picked by fingers
    MountHolder,        // body parts that accept items
    Mount,              // items for body parts
    SnapperHolder,      // holders' spots
    Snapper,            // objects for holders
    DynamicInteraction, // tested by room content while an object is held
    StaticInteraction,  // tested when an object is released
    Others,
    Animation, // reacts to being on screen
    Camera,
    InteractionBlock,                // blocks touches and drops from reaching objects behind it
    InteractionBlockInvertDirection, // blocks a holder at the holder's own position
};
ENUM_NAMES(PhysicsBodyType, Click, MountHolder, Mount, SnapperHolder, Snapper, DynamicInteraction, StaticInteraction,
           Others, Animation, Camera, InteractionBlock, InteractionBlockInvertDirection)

// A 2D shape for touch picking and contacts; it pushes nothing. While enabled, it follows its object: `PhysicsManager`
// refreshes it once per rendered frame. Only a query in the same frame as the move needs a `Refresh` before it.
class PhysicsBody : public AdvancedSceneBehaviour, public IPostLoad {
public:
    using Bodies = OrderedSet<PhysicsBody*>;

    ~PhysicsBody() override;
    virtual SceneObject* GetIniRoot() const { return m_Root.Get(); }
    // Returns the object that receives its contacts and touches: its own object unless another is set.
    virtual SceneObject& GetRoot();
    virtual void SetRoot(SceneObject& root) { m_Root = &root; }
    void PostLoad() override;
    virtual void Enable_Internal(bool e);
    virtual void DoEnable();
    virtual void DoDisable();
    virtual void Refresh();
    // Returns false if a refresh would find the body where the last one did.
    virtual bool HasMoved() const { return true; }
    virtual void CalcMinMax(Int2& min, Int2& max);
    virtual Int2 GetMin() const { return m_Min; }
    virtual Int2 GetMax() const { return m_Max; }
    virtual void CollisionEnters(PhysicsBody& b);
    virtual void CollisionExits(PhysicsBody& b);
    void DestroyStep() override { DoDisable(); }
    virtual bool Collides(PhysicsBody& b);
    virtual bool Collides(Vector2 point);
    virtual Vector2 GetRandomPoint();
    virtual float GetArea();
    virtual float GetDistance(Vector2 point);

    // Enables or disables the body for one key; it is enabled only while no key disables it. Components use their hash
    // code, as a string, as their key.
    bool EnableBy(bool e, const std::string& key);
    void CleanOnReset();
    void CompleteDisable();
    const OrderedSet<std::string>& GetHash() const { return m_DisabledBy; }
    bool IsEnabled() const { return m_RegisteredToBroadphase; }
    PhysicsBodyType GetBodyType() const { return m_BodyType; }
    void SetBodyType(PhysicsBodyType t) { m_BodyType = t; } // only while it is disabled

    // Starts notifying both sides when a contact with a body of that type begins or ends.
    void StartCollisionTracking(PhysicsBodyType t);
    void StopCollisionTracking();
    void FixedProcess();
    Vector2 GetBoundingPosition() const { return m_BoundingPosition.XY(); }
    float GetBoundingRadius() const { return m_BoundingRadius; }
    void Print() const;
    // Authoring: operations for the script command `call`.
    void OnPostLoad() { PostLoad(); }
    void OnRefreshButton() { Refresh(); }
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;

protected:
    PhysicsBodyType m_BodyType = PhysicsBodyType::Click;
    Ref<SceneObject> m_Root;
    Int2 m_Min{-1, -1}, m_Max{-1, -1}; // grid cells, both included
    Vector3 m_BoundingPosition;        // z is its depth
    float m_BoundingRadius = 0;
    bool m_CollisionTracking = false;
    PhysicsBodyType m_CollisionTrackingType = PhysicsBodyType::Click;
    OrderedSet<std::string> m_DisabledBy;
    bool m_RegisteredToBroadphase = false;
    Refs<PhysicsBody> m_CollisionsForResolve; // the contacts reported so far

    // Computes the grid cells that its bounding circle covers.
    void SetCells(Int2& min, Int2& max) const;
    bool BoundingCirclesOverlap(const PhysicsBody& b) const;

private:
    void UpdateProcessing();
};

} // namespace game
