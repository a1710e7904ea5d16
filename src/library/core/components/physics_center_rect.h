#pragma once

#include "engine/maths/vectors.h"
#include "library/core/advanced_scene_behaviour.h"

#include <limits>

namespace engine {
class Camera;
}

namespace library {

// Keeps its object at the centre of the screen along the selected axes.
class PhysicsCenterRect : public AdvancedSceneBehaviour {
public:
    bool m_X = false, m_Y = false;
    Vector2 m_MinMax{std::numeric_limits<float>::lowest(),
                     std::numeric_limits<float>::max()}; // bounds of x in the world

    // Sets a camera to follow instead of the main camera.
    void SetMainCamera(const Ref<Camera>& camera) { m_Camera = camera; }
    void Refresh();

    void LateFrameStep() override { Refresh(); }
    void Fields(FieldList& list) override;

private:
    Ref<Camera> m_Camera;
};

} // namespace library
