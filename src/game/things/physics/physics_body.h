#pragma once

#include "engine/basics/enum_names.h"
#include "engine/basics/ordered.h"
#include "game/things/objects/save_hooks.h"
#include "library/core/advanced_scene_behaviour.h"
#include "library/core/int2.h"

#include <string>

namespace game {

class PhysicsSimulationZone;

// What a body is for. Stored, so the numbers stay.
enum class PhysicsBodyType : int32_t {
    Click,              // picked by fingers
    MountHolder,        // body parts that accept items
    Mount,              // items for body parts
    SnapperHolder,      // spots of holders
    Snapper,            // objects for holders
    DynamicInteraction, // tested by the content of rooms while an object is held
    StaticInteraction,  // tested when an object is let go
    Others,
    Animation, // reacts to being on screen
    Camera,
    InteractionBlock,                // hides from fingers and drops what is behind it
    InteractionBlockInvertDirection, // hides a holder at its own place
};
ENUM_NAMES(PhysicsBodyType, Click, MountHolder, Mount, SnapperHolder, Snapper, DynamicInteraction, StaticInteraction,
           Others, Animation, Camera, InteractionBlock, InteractionBlockInvertDirection)

// A shape in the flat world that fingers pick and other bodies touch. Nothing is moved by it. It keeps the place it had
// at its last refresh: whoever moves an object refreshes its bodies.
class PhysicsBody : public AdvancedSceneBehaviour, public IPostLoad {
public:
    using Bodies = OrderedSet<PhysicsBody*>;

    ~PhysicsBody() override;
    virtual SceneObject* GetIniRoot() const { return m_Root.Get(); }
    // The object that hears its contacts and that a touch on it picks: its own when none is set.
    virtual SceneObject& GetRoot();
    virtual void SetRoot(SceneObject& root) { m_Root = &root; }
    void PostLoad() override;
    virtual void Enable_Internal(bool e);
    virtual void DoEnable();
    virtual void DoDisable();
    virtual void Refresh();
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

    // A body is enabled only while nobody's key holds it off. Components use their hash code's text as their key.
    bool EnableBy(bool e, const std::string& key);
    void CleanOnReset();
    void CompleteDisable();
    const OrderedSet<std::string>& GetHash() const { return m_DisabledBy; }
    bool IsEnabled() const { return m_RegisteredToBroadphase; }
    PhysicsBodyType GetBodyType() const { return m_BodyType; }
    void SetBodyType(PhysicsBodyType t) { m_BodyType = t; } // only while it is disabled

    // From now on both sides hear when it begins and ceases to touch a body of that type.
    void StartCollisionTracking(PhysicsBodyType t);
    void StopCollisionTracking();
    void FixedProcess();
    bool Collides(const PhysicsSimulationZone& z) const;
    Vector2 GetBoundingPosition() const { return m_BoundingPosition.XY(); }
    float GetBoundingRadius() const { return m_BoundingRadius; }
    void Print() const;
    void Fields(FieldList&) override;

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
    Refs<PhysicsBody> m_CollisionsForResolve; // what it touches, as far as it was told

    // The cells that its bounding circle reaches.
    void SetCells(Int2& min, Int2& max) const;
    bool BoundingCirclesOverlap(const PhysicsBody& b) const;

private:
    void UpdateProcessing();
};

} // namespace game
