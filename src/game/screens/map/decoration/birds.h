#pragma once

#include "engine/drawing/sprite_renderer.h"
#include "library/core/advanced_scene_behaviour.h"
#include "library/core/geometry/random_motion.h"

#include <optional>

namespace game {

// Fills itself with copies of a bird.
class BirdsSpot final : public AdvancedSceneBehaviour {
public:
    void CreationStep() override;
    void Fields(FieldList&) override;

private:
    int m_Count = 0;
    Ref<SceneObject> m_Template;
};

// In the units of the spot.
struct BirdsSpotConstant {
    static constexpr float MinHeight = 0.175f, MaxHeight = 1.3f;
    static constexpr float MinDistance = 0.2f, MaxDistance = 0.65f;
    static constexpr float Scale = 0.095f;
    static constexpr float Speed = 3, Speed2 = 0.35f;
};

// The frames of a bird's flapping, for one heading. Its object is inactive: the bird steps it.
class BirdSpriteContainer final : public Component {
public:
    void SetRenderer(SpriteRenderer& renderer) { m_Renderer = &renderer; }
    void SetSpeed(float speed) { m_Speed = speed; }
    // Makes the next step set the sprite, whichever frame it is at.
    void Activate() { m_LastFrame = -1; }
    void Step();
    void Fields(FieldList&) override;

private:
    Refs<Sprite> m_Sprites;
    Ref<SpriteRenderer> m_Renderer;
    float m_Speed = 0; // tens of frames a second
    float m_Time = 0;  // in frames
    int m_LastFrame = -1;
};

// Circles round its parent. Its eight children are its looks, clockwise from the one that heads left; all of them draw
// into one renderer on the bird itself.
class BirdEntity final : public AdvancedSceneBehaviour {
public:
    void FirstFrameStep() override;
    void PhysicsStep() override;
    void FrameStep() override;
    void SetFolder(int f);
    void Fields(FieldList&) override;

private:
    void CalcPortion(Vector3 dir);
    Vector3 GetPosition(Vector3 dir);
    void CalcDirection(Vector3 prev, Vector3 cur);

    int m_PortionTime = 0;      // physics steps left on the current straight stretch
    Vector3 m_PortionDirection; // one step of it
    float m_PositionScale = 1;
    float m_Angle = 0; // degrees round the spot
    Vector3 m_LastPosition;
    float m_FolderAngle = 0;                                                         // the heading, in degrees
    std::optional<RandomHermite> m_DistanceHermite, m_HeightHermite, m_AngleHermite; // from the first frame on
    Refs<BirdSpriteContainer> m_Containers;
    Ref<BirdSpriteContainer> m_CurContainer;
};

} // namespace game
