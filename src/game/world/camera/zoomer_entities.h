#pragma once

#include "library/core/advanced_scene_behaviour.h"

namespace game {

// A region of the world in which CameraZoomer zooms out.
class ZoomerEntityBase : public AdvancedSceneBehaviour {
public:
    // Returns how much to add to the camera's size when the camera is at that world position.
    virtual float GetFactor(Vector2 /*position*/) const { return 0; }
};

// Zooms out near a line segment.
class CameraZoomerEntity final : public ZoomerEntityBase {
public:
    void CreationStep() override;
    float GetFactor(Vector2 position) const override;
    void Fields(FieldList&) override;

private:
    Ref<SceneObject> m_A, m_B;
    float m_MinDistance = 0, m_MaxDistance = 1; // the whole zoom up to the first, none from the second on
    float m_ZoomSize = 0;
    Vector2 m_PositionA, m_PositionB; // read once, so the markers may be children of the camera
};

// Zooms by height. Each marker's local x scale is the factor at its height and beyond.
class VerticalZoomerEntity final : public ZoomerEntityBase {
public:
    void CreationStep() override;
    float GetFactor(Vector2 position) const override;
    void Fields(FieldList&) override;

private:
    Ref<SceneObject> m_A, m_B; // the lower and the upper end
    Vector2 m_PositionA, m_PositionB;
};

} // namespace game
