#pragma once

#include "engine/ground/ground.h"
#include "game/world/physics/physics_body.h"
#include "game/world/physics/physics_collisions.h"

namespace game {

class PhysicsSingleCircle : public PhysicsBody {
public:
    using PhysicsBody::Collides;
    bool HasMoved() const override { return Host().Position() != m_BoundingPosition; }
    void CalcMinMax(Int2& min, Int2& max) override;
    bool Collides(PhysicsBody& b) override;
    Vector2 GetRandomPoint() override;
    float GetArea() override;
    float GetDistance(Vector2 point) override;

    float GetRadius() const { return m_Radius; }
    void SetRadius(float r);
    void Fields(FieldList&) override;

protected:
    float m_Radius = 0.5f;
};

// All points within a radius of the segment between two objects.
class PhysicsCapsule : public PhysicsBody {
public:
    void CreationStep() override;
    bool HasMoved() const override { return EndA() != m_APosition || EndB() != m_BPosition; }
    void CalcMinMax(Int2& min, Int2& max) override;
    bool Collides(PhysicsBody& b) override;
    bool Collides(Vector2 point) override;
    using PhysicsBody::Collides;
    Vector2 GetRandomPoint() override;
    float GetArea() override;
    float GetDistance(Vector2 point) override;

    void SetAB(SceneObject& a, SceneObject& b);
    void SetRadius(float r);
    SceneObject* GetA() const { return m_AObject.Get(); }
    SceneObject* GetB() const { return m_BObject.Get(); }
    float GetRadius() const { return m_Radius; }
    // Return the end points as of the last refresh.
    Vector2 GetPositionA() const { return m_APosition.XY(); }
    Vector2 GetPositionB() const { return m_BPosition.XY(); }
    void Fields(FieldList&) override;

protected:
    float m_Radius = 0.5f;
    Ref<SceneObject> m_AObject, m_BObject;
    Vector3 m_APosition, m_BPosition;

private:
    Vector3 EndA() const { return (m_AObject ? *m_AObject : Host()).Position(); }
    Vector3 EndB() const { return (m_BObject ? *m_BObject : Host()).Position(); }
};

// The outline of a ground collider. It caches its rotation and scale: call `ConvertPolygon` after changing them.
class PhysicsPolygon : public PhysicsBody {
public:
    void PostLoad() override;
    bool HasMoved() const override { return Centre() != m_BoundingPosition; }
    void CalcMinMax(Int2& min, Int2& max) override;
    bool Collides(PhysicsBody& b) override;
    bool Collides(Vector2 point) override;
    using PhysicsBody::Collides;
    Vector2 GetRandomPoint() override;
    float GetArea() override;
    float GetDistance(Vector2 point) override;
    virtual void ConvertPolygon();

    void SetCollider(Ref<GroundCollider> collider) { m_Collider = collider; }
    // Both are relative to `GetOffset`, the body's position.
    const ConvexParts& GetPolygons() const { return m_Polugons; }
    const std::vector<Vector2>& GetPoints() const { return m_Points; }
    Vector2 GetOffset() const { return GetBoundingPosition() - m_Offset; }
    // Returns the point itself if it is inside an enabled body.
    Vector2 GetNearestPoint(Vector2 p, bool& outside);
    void CalcRadius();
    void DecomposePolygon();
    void Fields(FieldList&) override;

protected:
    Ref<GroundCollider> m_Collider;
    Vector2 m_Offset; // from the body's position to the bounding circle's centre
    std::vector<Vector2> m_Points;
    ConvexParts m_Polugons;

private:
    Vector3 Centre() const { return Host().Position() + Vector3(m_Offset); }
    std::vector<Vector2> CollectOutline();
};

} // namespace game
