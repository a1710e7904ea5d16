#include "game/world/camera/camera_zoomers.h"

#include "engine/basics/time.h"
#include "engine/objects/component_class.h"
#include "game/world/camera/camera_controll_base.h"

namespace game {

FIELDS(CameraZoomerIn, CameraZoomerBase, m_Delay, m_Zoom)

void CameraZoomer::CreationStep() {
    RunChilds<ZoomerEntityBase>([this](ZoomerEntityBase& region) { m_Zooms.push_back(&region); });
    m_PrevOrthoSize = Controller().GetOrthoSize();
}

float CameraZoomer::GetOrthoSize(Vector2 p) const {
    float largest = 0;
    for (Ref<ZoomerEntityBase> region : m_Zooms)
        if (region) largest = std::max(largest, region->GetFactor(p));
    return Controller().GetInitialOrthoSize() + largest;
}

float CameraZoomer::SizeAtCamera() const { return GetOrthoSize(Controller().GetCamera()->Host().Position().XY()); }

void CameraZoomer::UpdateOrthoByPosition() {
    if (float size = SizeAtCamera(); size != m_PrevOrthoSize) Apply(size);
}

void CameraZoomerOut::FrameStep() {
    if (float size = SizeAtCamera(); size != m_PrevOrthoSize)
        Approach(size);
    else
        Controller().ChangeZoomer<CameraZoomer>();
}

void CameraZoomerIn::CreationStep() { m_PrevOrthoSize = Controller().GetOrthoSize(); }

void CameraZoomerIn::FrameStep() {
    if (m_Delay > 0)
        m_Delay -= Time::Delta();
    else
        Approach(m_Zoom);
}

COMPONENTS(CameraZoomer, CameraZoomerOut, CameraZoomerIn)

} // namespace game
