#pragma once

#include "game/world/physics/physics_shapes.h"

namespace game {

// The touch shape of an object in the selection bar. It ignores `EnableBy` keys: only the bar enables and disables it.
class PhysicsSelectionBody final : public PhysicsCapsule {
public:
    void DoEnable() override {}
    void DoDisable() override {}
    void DestroyStep() override { SetOwnEnable(false); }
    void SetOwnEnable(bool e) {
        if (e)
            PhysicsBody::DoEnable();
        else
            PhysicsBody::DoDisable();
    }
};

// An area whose corners are scene objects, which must form a convex polygon in their order. It follows them at each
// refresh. Meant for touches: other bodies are only tested against its bounding circle.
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
    ConvexParts m_Polygons;       // one part, in world space: the corners at the last refresh
    Vector2 m_MinRect, m_MaxRect; // their bounding rectangle
};

} // namespace game
