#pragma once

#include "engine/maths/vectors.h"
#include "engine/objects/component.h"

#include <optional>
#include <vector>

namespace engine {

// A 2D area that objects can stand on or touch. It moves with its object; queries reflect moving, enabling and
// disabling immediately.
class GroundCollider : public Component {
public:
    void EnableStep() override;
    void DisableStep() override;

    // Returns its corners in world space, in order.
    std::vector<Vector2> Outline() const;
    bool Contains(Vector2 point) const;
    // Returns the closest point of the collider: `point` itself if it is inside, or if the collider has no corners.
    Vector2 ClosestPoint(Vector2 point) const;

protected:
    virtual std::vector<Vector2> Corners() const = 0; // in local space
};

class PolygonCollider final : public GroundCollider {
public:
    std::vector<Vector2> m_Points;
    void Fields(FieldList&) override;

protected:
    std::vector<Vector2> Corners() const override { return m_Points; }
};

class BoxCollider final : public GroundCollider {
public:
    Vector2 m_Size{1, 1}, m_Offset;
    void Fields(FieldList&) override;

protected:
    std::vector<Vector2> Corners() const override;
};

// Queries over all enabled colliders on active objects whose layer is in the mask.
class Ground {
public:
    // Returns the collider at the point that is nearest to the player; on a tie, the one enabled first.
    static GroundCollider* At(Vector2 point, uint32_t layers);

    struct Hit {
        GroundCollider* collider;
        Vector2 point;
        Vector2 normal; // of the side that was hit; zero when the ray began inside
        float distance;
    };
    // Returns the ray's first hit. A ray that starts inside a collider hits it at distance 0.
    static std::optional<Hit> Ray(Vector2 origin, Vector2 direction, float length, uint32_t layers);
};

} // namespace engine
