#pragma once

#include "engine/drawing/camera.h"
#include "engine/drawing/mesh_renderer.h"
#include "game/world/objects/interactable_object.h"

namespace game {

struct ParalaxEntity {
    Ref<SceneObject> Transform;
    float Speed = 0; // 0 stays with the world, 1 with the camera
    RECORD(NoBase, Transform, Speed)
};

// Widens the bounds of the layers' meshes to a fixed range of the world, so that they are drawn wherever they have
// moved.
class ParalaxBounding final : public Component {
public:
    void CreationStep() override;
    void Refresh();
    void Fields(FieldList&) override;

private:
    Refs<MeshFilter> m_MeshFilters;
    Ref<SceneObject> m_Min, m_Max;
    Vector3 m_MinV, m_MaxV; // the markers' world positions, read once
};

// Shifts layers of scenery sideways with the camera, so that they seem far away.
class Paralax final : public InteractableObject {
public:
    void FirstFrameStep() override;
    void LateFrameStep() override;
    void Fields(FieldList&) override;

private:
    std::vector<ParalaxEntity> m_Entities;
    Ref<Camera> m_Camera;             // the main camera if null
    Ref<SceneObject> m_ParalaxCenter; // with the camera at its x, the layers are where their template has them
    Ref<ParalaxBounding> m_Bounding;  // optional
    Vector3 m_CameraPoint;
    std::vector<Vector3> m_Positions; // each layer's local position in the template
};

} // namespace game
