#pragma once

#include "engine/drawing/sprite_renderer.h"
#include "library/core/advanced_scene_behaviour.h"

namespace game {

// A ship that can also fly. On the water it faces the way that it moves.
class MapShip : public AdvancedSceneBehaviour {
public:
    void SetPosition(Vector3 position, float height);
    Vector3 GetPosition() const { return Host().Position(); }
    void Fields(FieldList&) override;

private:
    Ref<SceneObject> m_ShipTopWater, m_ShipTopAir;
};

// Bobs its object up and down around its parent's origin.
class MapUpDown final : public Component {
public:
    void CreationStep() override;
    void FrameStep() override;
    void Fields(FieldList&) override;

private:
    float m_Amplitude = 0.08f;
    float m_Speed = 2;  // radians a second
    Vector3 m_Position; // local; its y is ignored
    float m_Time = 0;
};

// Lets an object drift on a looping path that is five times as high as it is wide.
class MapIce final : public Component {
public:
    void FirstFrameStep() override;
    void FrameStep() override;
    // For authoring: makes a child with this object's sprite, and lets that drift.
    void Childing();
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;

private:
    float m_Distance = 0; // the path's height
    float m_Speed = 0;    // radians a second
    Ref<SceneObject> m_Transform;
    float m_Time = 0;
};

// Hides the water while the island fills the view, so that weak machines don't draw both.
class MapSea final : public Component {
public:
    void LateFrameStep() override;
    void Fields(FieldList&) override;

private:
    Ref<SpriteRenderer> m_Water;
    Rect m_Land; // local; the island covers all of it
};

// Shows one of its sprites, chosen once.
class MapWaterStripes final : public Component {
public:
    void CreationStep() override;
    void Fields(FieldList&) override;

private:
    Refs<Sprite> stripesSprite;
    Ref<SpriteRenderer> spriteRenderer;
};

} // namespace game
