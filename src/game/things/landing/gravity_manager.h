#pragma once

#include "game/things/landing/gravity_markers.h"
#include "library/core/instance_scene_behaviour.h"

namespace game {

class PlacementModelBase;

// Finds where a thing lands that is let go: on which surface, how deep in the room, and whose child it becomes.
class GravityManager final : public InstanceSceneBehaviour<GravityManager> {
public:
    struct GravityFinalPosition {
        Vector3 Position; // for the object itself, not its bottom
        Ref<SceneObject> Parent;
        Ref<GroundCollider> Collider; // none when there was no ground: it then lies on the floor where it was
    };

    GravityFinalPosition GetGravityFallPosition(PlacementModelBase& pModel, uint32_t mask) const;
    // From the thing's bottom point. `offset`: how far that lies from the thing itself.
    GravityFinalPosition GetGravityFallPosition(Vector3 start, Vector3 offset, float width, uint32_t mask) const;
    // Inside the floor that the camera shows.
    static Vector3 LimitPositionByFloorRect(Vector3 p);
    static Vector3 GetStartPositionWithBottomOffset(PlacementModelBase& pModel);

    // Returns the depth of a surface where the line of sight through `point` meets it.
    static float CalcZet(const GroundCollider& collider, Vector2 point);

private:
    struct GravityResult {
        GroundCollider* Collider = nullptr;
        Vector2 Position2d;
        float Left = 0, Right = 0; // the free stretch of the surface
        float Zet = 0;
    };
    GravityResult GetInitialLandingPoint(Vector2 s, uint32_t mask) const;
    GravityResult LandingBelow(Vector2 s, uint32_t mask) const;
    GravityResult GetGravityResultOffshore(Vector3 start) const;
    void CalcLeftRight(GravityResult& result) const;
    GravityFinalPosition CalcFinalPosition(const GravityResult& result, Vector3 offset, float width) const;
    GravityFinalPosition WithoutGround(Vector3 start, Vector3 offset) const;
};

} // namespace game
