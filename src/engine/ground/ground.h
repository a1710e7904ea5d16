#pragma once

#include "engine/maths/vectors.h"
#include "engine/objects/component.h"

#include <optional>
#include <vector>

namespace engine {

// An area of the flat world that things can stand on or touch. It moves with its object; queries see each movement and
// each switching on or off at once.
class GroundCollider : public Component {
public:
    void EnableStep() override;
    void DisableStep() override;

    // Its corners in the world, in order.
    std::vector<Vector2> Outline() const;
    bool Contains(Vector2 point) const;
    // The point itself when it lies inside.
    Vector2 ClosestPoint(Vector2 point) const;

protected:
    virtual std::vector<Vector2> Corners() const = 0; // in the object's own space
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

// Questions to all enabled colliders on active objects whose layer is in the mask.
class Ground {
public:
    // Of several the one nearest to the child; of equally near ones the first that was enabled.
    static GroundCollider* At(Vector2 point, uint32_t layers);

    struct Hit {
        GroundCollider* collider;
        Vector2 point;
        Vector2 normal; // of the side that was hit; zero when the ray began inside
        float distance;
    };
    // The first thing that a ray meets; one that begins inside a collider meets it at distance 0.
    static std::optional<Hit> Ray(Vector2 origin, Vector2 direction, float length, uint32_t layers);
};

} // namespace engine
