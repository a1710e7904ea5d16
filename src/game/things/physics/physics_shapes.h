#pragma once

#include "engine/ground/ground.h"
#include "game/things/physics/physics_body.h"
#include "game/things/physics/physics_collisions.h"

namespace game {

class PhysicsSingleCircle : public PhysicsBody {
public:
    using PhysicsBody::Collides;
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

// All within a radius of the line between two objects.
class PhysicsCapsule : public PhysicsBody {
public:
    void CreationStep() override;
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
    // At the last refresh.
    Vector2 GetPositionA() const { return m_APosition.XY(); }
    Vector2 GetPositionB() const { return m_BPosition.XY(); }
    void Fields(FieldList&) override;

protected:
    float m_Radius = 0.5f;
    Ref<SceneObject> m_AObject, m_BObject;
    Vector3 m_APosition, m_BPosition;
};

// The outline of a ground collider. It keeps its turn and size: a moved one needs a refresh, a turned or resized one
// `ConvertPolygon`.
class PhysicsPolygon : public PhysicsBody {
public:
    void PostLoad() override;
    void CalcMinMax(Int2& min, Int2& max) override;
    bool Collides(PhysicsBody& b) override;
    bool Collides(Vector2 point) override;
    using PhysicsBody::Collides;
    Vector2 GetRandomPoint() override;
    float GetArea() override;
    float GetDistance(Vector2 point) override;
    virtual void ConvertPolygon();

    void SetCollider(Ref<GroundCollider> collider) { m_Collider = collider; }
    // Both relative to `GetOffset`, the body's place.
    const ConvexParts& GetPolygons() const { return m_Polugons; }
    const std::vector<Vector2>& GetPoints() const { return m_Points; }
    Vector2 GetOffset() const { return GetBoundingPosition() - m_Offset; }
    // The point itself when it lies inside an enabled body.
    Vector2 GetNearestPoint(Vector2 p, bool& outside);
    void CalcRadius();
    void DecomposePolygon();
    void Fields(FieldList&) override;

protected:
    Ref<GroundCollider> m_Collider;
    Vector2 m_Offset; // of the bounding circle's middle from the body's place
    std::vector<Vector2> m_Points;
    ConvexParts m_Polugons;

private:
    std::vector<Vector2> CollectOutline();
};

} // namespace game
