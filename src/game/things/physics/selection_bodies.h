#pragma once

#include "game/things/physics/physics_shapes.h"

namespace game {

// The touch shape of a thing that lies in the selection bar. It knows no keys: the bar alone switches it.
class PhysicsSelectionBody final : public PhysicsCapsule {
public:
    void DoEnable() override {}
    void DoDisable() override {}
    void DestroyStep() override { SetOwnEnable(false); }
    void SetOwnEnable(bool e) { e ? PhysicsBody::DoEnable() : PhysicsBody::DoDisable(); }
};

// The area between some objects, its corners, which must form one convex shape in their order. It follows them at each
// refresh. For touches: other bodies only tell how near they come to the circle around it.
class PhysicsSelectionMultiPointsBody final : public PhysicsBody {
public:
    void PostLoad() override;
    void CalcMinMax(Int2& min, Int2& max) override;
    using PhysicsBody::Collides;
    bool Collides(Vector2 point) override;

    void SetTransforms(Refs<SceneObject> transforms) { m_Transforms = std::move(transforms); }
    void RefreshPolygon();
    void Fields(FieldList&) override;

private:
    void CalcBounding(const std::vector<Vector2>& corners);

    Refs<SceneObject> m_Transforms;
    ConvexParts m_Polygons;       // one part, in the world: the corners at the last refresh
    Vector2 m_MinRect, m_MaxRect; // around them
};

} // namespace game
