/*
 * Shifts scenery layers along x in proportion to the camera's distance from a centre marker. Each
 * shift starts from the positions recorded in the first frame, not from the last shift, so
 * rounding errors don't add up.
 */
#include "game/world/scenery/paralax.h"

#include "engine/objects/component_class.h"

namespace game {

namespace {
constexpr float MinMove = 1e-5f; // units
}

FIELDS(ParalaxBounding, Component, m_MeshFilters, m_Min, m_Max)
FIELDS(Paralax, InteractableObject, m_Entities, m_Camera, m_ParalaxCenter, m_Bounding)

void ParalaxBounding::CreationStep() {
    m_MinV = m_Min->Position();
    m_MaxV = m_Max->Position();
}

void ParalaxBounding::Refresh() {
    for (Ref<MeshFilter> filter : m_MeshFilters) {
        if (!filter || !filter->m_Mesh) continue;
        Bounds& bounds = filter->m_Mesh->m_Bounds;
        // The centre is relative to the host: markers at -10 and 30 with the host at 4 give a
        // centre of 6 and extents of 20.
        bounds.center.x = (m_MinV.x + m_MaxV.x) / 2 - filter->Host().Position().x;
        bounds.extents.x = (m_MaxV.x - m_MinV.x) / 2;
    }
}

void Paralax::FirstFrameStep() {
    for (const ParalaxEntity& layer : m_Entities) m_Positions.push_back(layer.Transform->LocalPosition());
}

void Paralax::LateFrameStep() {
    const Camera* camera = m_Camera ? m_Camera.Get() : Camera::Main();
    if (!camera || Distance(camera->Host().Position(), m_CameraPoint) < MinMove) return;
    m_CameraPoint = camera->Host().Position();
    // With the camera 10 units right of the centre, a Speed of 0.3 puts a layer 3 units right of
    // its recorded place.
    float offset = m_CameraPoint.x - m_ParalaxCenter->Position().x;
    for (size_t i = 0; i < m_Positions.size(); i++)
        m_Entities[i].Transform->SetLocalPosition(m_Positions[i] + Vector3(offset * m_Entities[i].Speed, 0, 0));
    if (m_Bounding) m_Bounding->Refresh();
}

COMPONENTS(Paralax, ParalaxBounding)

} // namespace game
