#pragma once

#include "game/world/landing/gravity_markers.h"
#include "library/core/instance_scene_behaviour.h"

namespace game {

class PlacementModelBase;

// Finds where a released object lands: the surface, the depth and the new parent.
class GravityManager final : public InstanceSceneBehaviour<GravityManager> {
public:
    struct GravityFinalPosition {
        Vector3 Position; // of the object's origin, not its bottom
        Ref<SceneObject> Parent;
        Ref<GroundCollider> Collider; // null if there was no ground: the object then stays where it was
    };

    // Prefers a basket, wagon or tray to what is behind it or below.
    GravityFinalPosition GetGravityFallPosition(PlacementModelBase& pModel, uint32_t mask) const;
    // Finds only surfaces that can't be carried. Searches from the object's bottom point, `start`. `offset` is that
    // point's offset from the object's origin.
    GravityFinalPosition GetGravityFallPosition(Vector3 start, Vector3 offset, float width, uint32_t mask) const;
    // Clamps the point to the floor that the camera shows.
    static Vector3 LimitPositionByFloorRect(Vector3 p);
    static Vector3 GetStartPositionWithBottomOffset(PlacementModelBase& pModel);

    // Returns the depth of a surface where the line of sight through `point` meets it.
    static float CalcZet(const GroundCollider& collider, Vector2 point);

private:
    struct GravityResult {
        GroundCollider* Collider = nullptr;
        Vector2 Position2d;
        float Left = 0, Right = 0; // the surface's free span
        float Zet = 0;
    };
    GravityResult FindLanding(Vector3 start, uint32_t mask) const;
    GravityResult GetInitialLandingPoint(Vector2 s, uint32_t mask) const;
    GravityResult LandingBelow(Vector2 s, uint32_t mask) const;
    // Returns the basket, wagon or tray that catches an object on its way from the height `top` to `landing`, or that
    // stands right before `landing` on the floor.
    GravityResult FindCatcher(const GravityResult& landing, float top, uint32_t mask) const;
    // Returns the surface that an object just misses, or else `floor`. A thing whose middle is still above a bed
    // doesn't fall to the floor before it, unless the floor is nearer. Nor does a person whose feet are right before
    // the elevator.
    GravityResult FindLedge(const GravityResult& floor, float bottom, float top, uint32_t mask) const;
    static GravityResult LandingOn(GroundCollider& surface, Vector2 point);
    GravityResult GetGravityResultOffshore(Vector3 start) const;
    void CalcLeftRight(GravityResult& result) const;
    GravityFinalPosition Land(GravityResult result, Vector3 start, Vector3 offset, float width) const;
    GravityFinalPosition CalcFinalPosition(const GravityResult& result, Vector3 offset, float width) const;
    GravityFinalPosition WithoutGround(Vector3 start, Vector3 offset) const;
};

} // namespace game
